import { h, reactive, toHandlerKey, type DefineComponent } from 'vue'
import { openWith } from './page'

/** Opens a page that holds one widget. The test may change `props`; `emitted` lists the widget's events with their values. */
export async function openWidget<Props extends object>(widget: object, props: Props) {
  const { emits = [] } = widget as Pick<DefineComponent, 'emits'>
  const names = Array.isArray(emits) ? emits : Object.keys(emits)
  const emitted: unknown[][] = []
  const listeners = Object.fromEntries(names.map(name => [toHandlerKey(name), (...values: unknown[]) => emitted.push([name, ...values])]))
  const { page, made } = await openWith(() => reactive(props), { view: now => h(widget, { ...now, ...listeners }) })
  return { page, props: made, emitted }
}
