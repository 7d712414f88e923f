/*
 * Offers the choices for a home's estate or district in an action sheet and runs the chosen one on
 * the library.
 */
import { showActionSheet } from '@/platform/dialog'
import type { Home } from './records'
import type { Library } from './useLibrary'

/** Where a home lies can be followed, or be all that is looked at. */
export async function followFrom({ follow, lookup }: Library, { hid, cell, district, disttext }: Home, type: 'house' | 'district') {
  // Captions and actions share one array, so they can't drift apart; the optional district entry
  // stands last and shifts no index.
  const choices = type === 'house'
    ? [
        { name: '关注这个小区', run: () => follow('house', hid) },
        { name: '只看这个小区', run: () => lookup.lookIn(hid, cell) },
        ...(disttext ? [{ name: `关注所属片区 ${disttext}`, run: () => follow('district', district) }] : []),
      ]
    : [
        { name: '关注这个片区', run: () => follow('district', district) },
        { name: '只看这个片区', run: () => lookup.narrow({ district }) },
      ]
  // An index without an entry runs nothing.
  choices[await showActionSheet(choices.map(({ name }) => name), `关注 ${type === 'house' ? cell : disttext}`)]?.run()
}
