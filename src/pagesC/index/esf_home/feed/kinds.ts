/*
 * Decides how an entry of the feed is drawn: its `type` picks a component and the shape of the
 * data that goes with it. A shape lists the fields with their blank values, and a list in it holds
 * one sample entry. Types that look alike share a component, and a new type needs an entry in the
 * table to be drawn.
 */
import type { Component } from 'vue'
import { esfItem, newHouseItem } from '@/components/rows/records'
import Entries from './Entries.vue'
import Finder from './Finder.vue'
import Listing from './Listing.vue'
import NewHome from './NewHome.vue'
import Picks from './Picks.vue'
import Pictures from './Pictures.vue'
import Tags from './Tags.vue'

/**
 * The spread comes first, so the fields named here win over those of the common row. `isFilm` is
 * false for ordinary homes; `video_house` turns it on, which lets one component serve both.
 */
export const saleCard = { ...esfItem, price: '', recomicon: '', cell: '', headimg: '', username: '', company_name: '', isFilm: false }
export const newHomeCard = { ...newHouseItem, type_badge: '', spe_tag: '' }
export const picks = { title: '', desc: '', morebtn: '', moreurl: '', houses: [{ url: '', num: '', photo: '', title: '', price: '' }] }

/**
 * `topic` and `rank` refer to this same object, so a change to it reaches both.
 */
const pickCard = { card: Picks, shape: picks }
const pictures = { card: Pictures, shape: { title: '', tags: '', url: '', imgs: [{ url: '', img: '' }] } }

/** The cards of the feed by their `type`; others aren't drawn. */
export const kinds: Record<string, { card: Component; shape: object }> = {
  normal: { card: Listing, shape: saleCard },
  video_house: { card: Listing, shape: { ...saleCard, isFilm: true } },
  newhouse: { card: NewHome, shape: newHomeCard },
  topic: pickCard,
  rank: pickCard,
  zt: pictures,
  ad: pictures,
  tags: { card: Tags, shape: { title: '', list: [filterOption] } },
  house_find: { card: Finder, shape: { img: '', title: '', btn: '', url: '' } },
  newhouse_entry: { card: Entries, shape: { title: '', desc: '', btn: '', url: '', entry: [{ icon: '', count: '', name: '', url: '' }] } },
}
