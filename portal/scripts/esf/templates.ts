/*
 * Keeps the texts that members save for reuse when they describe a home. Reading goes through
 * ownTemplates, and changing or deleting through templateIn, so both reach only rows of the one
 * who asks. New and changed texts pass the same check in contentIn.
 */
import { templateKinds, templates, type TemplateKind } from '../../city/templates'
import { minute } from '../../city/time'
import { done, own, refused, Refusal, type Ask } from '../../script'
import { addOnce, madeBy, sentBefore } from '../../shared/sentBefore'

const MOST = 10
const kinds = Object.keys(templateKinds) as TemplateKind[]
/**
 * A guest has no id and matches no row, so the lists come out empty instead of being refused.
 */
const ownTemplates = (ask: Ask) => templates.where(({ userId }) => userId === ask.user?.id)

/** The templates of each kind, for the form of a home. */
export const userDesc = (ask: Ask) => Object.fromEntries(kinds.map(kind =>
  [kind, ownTemplates(ask).filter(({ type }) => type === kind).map(({ content }, index) => ({ name: `模板${index + 1}`, content }))]))

export const descList = (ask: Ask) =>
  ask.page(ownTemplates(ask), ({ id, type, content, time }) => ({ id, typename: templateKinds[type], content, create_time: minute(time) }))

function templateIn(ask: Ask) {
  const template = templates.get(ask.number('id'))
  if (!template || template.userId !== ask.member.id) throw new Refusal('模板不存在或已删除')
  return template
}

export function descInfo(ask: Ask) {
  const { type, content } = templateIn(ask)
  return { status: 'success', type, content }
}

/** What a template is to say. */
function contentIn(ask: Ask) {
  const [type, content] = [ask.text('type'), ask.text('content')]
  // The cast below relies on this check of the kind. A text of 5 characters is refused, one of 6
  // passes.
  if (!own(templateKinds, type) || content.length < 6) throw new Refusal('内容太短，无法保存')
  return { type: type as TemplateKind, content }
}

export function addDesc(ask: Ask) {
  const { id: userId } = ask.member
  const template = contentIn(ask)
  const isFull = ownTemplates(ask).filter(({ type }) => type === template.type).length >= MOST
  // The limit holds for each kind. If the request that saved the tenth template is sent again, the
  // kind is full by then, but the repeat is recognised and still told of success.
  if (isFull && !sentBefore(ask, templates.rows)) return refused(`每个栏目最多保存${MOST}个模板`)
  addOnce(ask, templates, { ...template, userId, time: Date.now() })
  return done('模板保存成功')
}

export function editDesc(ask: Ask) {
  // Both arguments are worked out before anything is copied, so a refused text leaves the stored
  // one unchanged.
  Object.assign(madeBy(ask, templateIn(ask)), contentIn(ask))
  return done('模板修改成功')
}

export function delDesc(ask: Ask) {
  templates.remove(templateIn(ask).id)
  return done('模板删除成功')
}
