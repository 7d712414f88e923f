/*
 * Runs applications for a profession through the same requests that the pages send, then checks
 * both the replies and the user's record. A helper plays the judge between the steps, because an
 * application changes nobody's group until it is decided. The last test stands apart and covers
 * the index of projects by letter.
 */
import { expect, it } from 'vitest'
import { city } from '../../city'
import { agentOf } from '../../city/people'
import { register } from '../../city/users'
import { ask, open } from '../../testing'

/**
 * Judges the first certificate found in state 2, so a test should leave just one waiting before it
 * calls this.
 */
const decide = (answer: 'granted' | 'refused') => {
  const [waiting] = city.certificates.where(({ state }) => state === 2)
  const body = new FormData()
  body.append(answer, String(waiting?.id))
  return open('/trial/certificates', { method: 'POST', body })
}

it('grants a profession, which the user then works in, until another is granted', async () => {
  const state = async () => (await ask('/user.php', { ac: 'renzheng', uid: 1 })).body
  const store = (await ask('/user.php', { ac: 'agent_companys', uid: 1, keys: '江畔', p: 1 })).body.list[0]
  const application = { act: 'saveAgent', uid: 1, used_store_id: store.id, service_district: '1,2' }
  await ask('/user.php', application)
  expect(await state()).toMatchObject({ apply_group: 5, is_rz: 2 })
  await decide('refused')
  expect(await state()).toMatchObject({ is_rz: 3, is_rz_text: '未通过' })
  expect(city.users.must(1).group).toBe(3)

  // The same form is sent again after the refusal; it takes the place of the refused one and waits
  // anew.
  await ask('/user.php', application)
  await decide('granted')
  expect(await state()).toMatchObject({ is_rz: 1, group9_rz: false })
  expect([city.users.must(1).group, agentOf(1)?.shop]).toEqual([5, store.store_name])
  // The districts were sent as "1,2", so the first two boxes come back ticked and the third
  // doesn't.
  expect((await ask('/user.php', { ac: 'renzheng', type: 'group5', uid: 1 })).body).toMatchObject({ company_name: store.store_name, service_area: [{ checked: true }, { checked: true }, { checked: false }, {}, {}, {}] })

  await ask('/user.php', { act: 'saveDesigner', uid: 1, design_jibie: '2', good_style: '1,3' })
  await decide('granted')
  expect([city.users.must(1).group, agentOf(1)]).toEqual([7, undefined])
  const { body } = await ask('/user.php', { ac: 'renzheng7', uid: 1 })
  // The level was sent as "2" and options count from 1, so the ticked one is at index 1.
  expect([body.is_rz, body.user_group, body.jibie_group.findIndex(({ checked }: { checked: boolean }) => checked)]).toEqual([1, 7, 1])
})

it('makes who begins as a consultant known by the name and the photo of the form', async () => {
  const { id, phone } = register('13912345601')
  await ask('/user.php', { act: 'saveConsultant', uid: id, realname: '许安然', servicephone: phone, hid: 102, manager: '周文博', managerphone: phone })
  // The request carried no picture, which a profession allows, so one is put on the waiting
  // application by hand. It must be there before the grant, which copies it to the user.
  city.certificates.rows[0]!.photo = '/uploads/face'
  await decide('granted')
  expect(city.users.must(id)).toMatchObject({ group: 9, nickname: '许安然', headimg: '/uploads/face' })
})

it('lists projects by the letter that they are read by', async () => {
  const { body } = await ask('/house.php', { ac: 'houseIndex', uid: 0 })
  const of = (letter: string) => body.find((section: { letter: string }) => section.letter === letter).data.map(({ hname }: { hname: string }) => hname)
  // 长 can be read chang or zhang; in this name it is chang, so the project belongs under C and
  // must not turn up under Z.
  expect(of('C')).toEqual(expect.arrayContaining(['长安里', '澄园']))
  expect(of('Z')).toEqual(['知春里'])
  // The initials of the four characters find the project, whatever their case.
  expect((await ask('/house.php', { ac: 'houseIndexSearch', uid: 0, keys: 'WJyj' })).body).toEqual([{ hid: 101, hname: '望江云璟' }])
})
