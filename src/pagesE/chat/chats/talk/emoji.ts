const words = [
  '微笑 伤心 美女 吐血 墨镜 大哭 害羞 闭嘴 困 哭 囧 发怒 调皮 大笑 惊讶 难过 酷 汗 抓狂 吐 笑 快乐 奇 傲',
  '饿 惊讶 冷汗 高兴 悠闲 努力 咒骂 疑问 秘密 晕 疯 悲哀 骷髅 打击 bye 流汗 抠鼻 鼓掌 糟糕 恶搞 什么 什么 累 鄙视',
  '难过 难过 坏笑 亲亲 可怜 菜刀 啤酒 篮球 乒乓 唇 瓢虫 抱拳 勾引 加油 小拇指 中指 NO OK 抱抱 闪电 刀 咖啡 米饭 鲜花',
  '枯萎 爱 分手 太阳 晚安 西瓜',
]

let number = 100

/** The emoji in pages, each with its word, which travels inside the text, and its picture. */
export const emojiPages = words.map(page => page.split(' ').map(word => ({ alt: `[${word}]`, url: `/static/chat/emoji/${number++}.png` })))

// Some words stand for several pictures: the first of a page counts, and that of a later page more.
const pictures = new Map(emojiPages.flatMap(page => [...page].reverse()).map(({ alt, url }) => [alt, url]))

/** The word of a picture, for those who hear the text. */
export const wordOf = (url: string) => emojiPages.flat().find(emoji => emoji.url === url)?.alt

export interface Segment {
  type: 'text' | 'emoj' | 'phone'
  val: string
}

const pieces = /(1[3-9]\d{9}|\[[^[\]]+\])/
const mobile = /1[3-9]\d{9}/

export const holdsMobile = (text: string) => mobile.test(text)

/** Takes a text apart at its mobile numbers and emoji words. A word that has no picture stands for itself. */
export const segmentsOf = (text: string): Segment[] =>
  isEmptys(text)
    ? []
    : text
        .split(pieces)
        .filter(part => !isEmptys(part))
        .map(part =>
          mobile.test(part)
            ? { type: 'phone', val: part }
            : pieces.test(part)
              ? { type: 'emoj', val: pictures.get(part) ?? part }
              : { type: 'text', val: part },
        )
