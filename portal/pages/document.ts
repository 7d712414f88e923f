/*
 * Writes a policy or an agreement between two agents as a PDF, built by hand from text.
 * `documentPage` finds the text by the number in the address, and `pdf` sets it on one page and
 * joins the objects with a table of their places. Lengths and places are counted in characters,
 * which equals bytes only because the whole file is ASCII: Chinese goes in as hexadecimal through
 * `hex`. Anything added to the file has to keep to that.
 */
import { city } from '../city'
import { coSales, partners } from '../city/coselling'
import { day } from '../city/time'

/** A text as the document's own font reads it. */
const hex = (text: string) => `<${[...text].map(letter => letter.charCodeAt(0).toString(16).padStart(4, '0')).join('')}>`

/**
 * Fifty letters at a length of 22 give lines of 22, 22 and 6; an empty text gives none.
 */
const lines = (text: string, length: number) => text.match(new RegExp(`.{1,${length}}`, 'g')) ?? []

/** One page with a heading and lines below it, in the font that every reader has for Chinese. */
function pdf(title: string, text: string[]) {
  const write = (size: number, y: number, line: string) => `BT /F1 ${size} Tf 64 ${y} Td ${hex(line)} Tj ET`
  // Heights count from the bottom of the page, so later lines have smaller ones: 740, then 710.
  // The text below begins at 670.
  const heading = lines(title, 22).map((line, index) => write(20, 740 - index * 30, line))
  const body = text.flatMap(paragraph => [...lines(paragraph, 36), '']).map((line, index) => write(12.5, 670 - index * 24, line))
  const content = [...heading, ...body].join('\n')
  // An object's number is its place in this list plus one, and references such as "4 0 R" rely on
  // it, so the order must stay.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>/DW 1000/W[1 95 500 814 939 500]/FontDescriptor 7 0 R>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // Taken before the object is appended. The header has 9 characters, so the first object is
    // listed at 0000000009.
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    // Each entry has to be exactly 20 bytes long, including the space before the line break.
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  // The size counts the free entry 0 as well: 7 objects make 8. `file.length` is where "xref"
  // begins, as nothing is appended to `file` any more.
  return `${file}xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`
}

/** What two agents agree on who sell a home together. */
function agreementOf(id: number) {
  const partner = partners.get(id)
  if (!partner) return
  const { saleId, userId, ownShare, otherShare } = coSales.must(partner.coSaleId)
  const [owner, other] = [city.users.must(userId), city.users.must(partner.userId)]
  return { title: '房源联卖协议', lines: [
    `房源：${city.sales.must(saleId).title}`, `盘方：${owner.nickname}，佣金${ownShare}%`, `客方：${other.nickname}，佣金${otherShare}%`,
    '盘方保证房源信息真实；客方带看前须预约，不得绕过盘方与业主议价。', '成交后三个工作日内按以上比例分配佣金。', `盘方签名：${partner.signs.owner ? '已签' : '未签'}  客方签名：${partner.signs.partner ? '已签' : '未签'}`,
  ] }
}

/** A policy or an agreement as a file to keep. */
export function documentPage({ pathname }: URL): Response {
  // For an address ending in "lianmai-12.pdf", `kind` ends in "lianmai-" and `name` is "12".
  // Without a match the number is NaN.
  const [, kind, name] = /(\D*)(\d+)\.pdf$/.exec(pathname) ?? []
  const policy = city.policies.get(Number(name))
  // The same number may belong to a policy and to an agreement; the word before it decides.
  const document = kind?.endsWith('lianmai-')
    ? agreementOf(Number(name))
    : policy && { title: policy.title, lines: [`发布日期：${day(policy.time)}`, ...policy.lines] }
  if (!document) return new Response('没有这个文件', { status: 404 })
  return new Response(pdf(document.title, document.lines), { headers: { 'content-type': 'application/pdf' } })
}
