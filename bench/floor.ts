import { createApp, h } from 'vue'

// The least that a Vue page with so many elements takes; everything is measured against it.
const count = Number(new URLSearchParams(location.search).get('elements'))
const rows = Array.from({ length: Math.ceil(count / 5) }, (_, index) => index)

createApp({
  render: () => rows.map(index => h('section', [h('img', { width: 40, height: 40 }), h('div', [h('b', `第${index}行`), h('span', '一行文字')])])),
}).mount('#app')
