import DatesPanel from './DatesPanel.vue'

/** From which day to which customers came. One day is enough to ask for, but the tab stands out only with both. */
export const datesTab = () =>
  reactive({
    text: '时间',
    chosen: false,
    panel: markRaw(DatesPanel),
    start: '',
    end: '',
    request() {
      return { start_date: this.start, end_date: this.end }
    },
    applied() {
      this.chosen = Boolean(this.start && this.end)
    },
    clear() {
      Object.assign(this, { start: '', end: '' })
    },
  })
