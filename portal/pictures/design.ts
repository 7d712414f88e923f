import { scene } from './kit/stage'
import { bedroom } from './rooms/bedroom'
import { dining } from './rooms/dining'
import { panorama } from './rooms/panorama'
import type { Taste } from './rooms/shell'

/** Styles to furnish a home in, with their colours. */
export const styles = new Map<string, Taste>(Object.entries({
  现代简约: { wall: '#eef0f2', wood: '#cbb79f', soft: '#f0a36b', calm: '#9fb0bf', dark: '#3b4654' },
  北欧清新: { wall: '#f4f3ee', wood: '#e3c8a2', soft: '#f2c14e', calm: '#9cc3b5', dark: '#4a6670' },
  新中式: { wall: '#f1e9dc', wood: '#7d5238', soft: '#b8412f', calm: '#a8977c', dark: '#38302b' },
  轻奢: { wall: '#e9e6e8', wood: '#8d7a70', soft: '#d3a45c', calm: '#5f7480', dark: '#2b3142' },
  日式原木: { wall: '#f6efe2', wood: '#d6a872', soft: '#d98f5f', calm: '#b7c2a0', dark: '#6a5846' },
  奶油风: { wall: '#f8f0e6', wood: '#e6cfb2', soft: '#f0b9a0', calm: '#e4d3bd', dark: '#8b7565' },
}))

/** A home as it would look furnished in the style that the text names. */
export const design = scene(1024, 768, stage => stage.turn([panorama, dining, bedroom])(stage, styles.get(stage.text) ?? stage.dice.pick([...styles.values()])))
