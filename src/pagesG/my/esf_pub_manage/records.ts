import { agentItem } from '@/components/rows/records'

/** How the ranking can be sorted and narrowed. Who has published nothing yet has no estates, and is asked to begin. */
export const baseReply = { order_group: [filterOption], house_list: [filterOption], tips: '', pub_button: '去发布内容', pub_url: '' }

/** An agent with what he or she has published, and the place that this earns. */
export const ranked = { ...agentItem, no: '', content_total: tally, play_total: tally, quality_score: tally }
