// The faces of the chat, numbered from 100 in the order of its panel.
import { picture } from '../draw.mjs'

const faces = [
  '🙂 😢 💃 🤮 😎 😭 ☺️ 🤐 😪 😥 😖 😡 😜 😄 😮 🙁 😏 😅 😫 🤢 😁 😊 🤩 😤',
  '😋 😲 😰 😃 😌 💪 🤬 🤔 🤫 😵 🤪 😞 💀 🔨 👋 😓 🙄 👏 😱 😈 😕 ❓ 😩 😒',
  '☹️ 😔 😼 😘 🥺 🔪 🍺 🏀 🏓 👄 🐞 🤝 👈 ✊ 👎 🖕 🙅 👌 🤗 ⚡ 🗡️ ☕ 🍚 💐',
  '🥀 ❤️ 💔 🌞 🌙 🍉',
].join(' ').split(' ')

export default Object.fromEntries(faces.map((face, i) => [
  `static/chat/emoji/${100 + i}.png`,
  picture(72, 72, `<text x="36" y="60" font-size="58" text-anchor="middle" font-family="Noto Color Emoji">${face}</text>`),
]))
