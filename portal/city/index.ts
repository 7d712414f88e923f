/*
 * Brings the tables together in one object and, by loading the modules around them, gets those
 * tables filled. Imports without names are there for what they do on loading: handedOver adds
 * finished projects to the estates, giftsPast adds exchanges and drives, filmTalk adds talk about
 * films. Removing one breaks no reference here but leaves its entries out. Imported modules run
 * before the code below, so the sorting and the highest post id handed to likes come after that
 * filling. The object holds the tables themselves, not copies.
 */
import { envelopes, leads, points } from './activity'
import { movements } from './assets'
import { chats } from './chats'
import { customers } from './customers'
import './customerPool'
import './brokers'
import { certificates } from './certificates'
import { claims } from './claims'
import './claimsPast'
import './contractDeals'
import { conversations, messages } from './conversations'
import './coselling'
import './diaries'
import './askTalk'
import './projectTalk'
import './postTalk'
import { estates, schools } from './estates'
import './estateBlocks'
import './handedOver'
import { drives, exchanges, freeGifts, gifts } from './gifts'
import './giftsPast'
import { buildings, floorplans } from './floorplans'
import { land } from './land'
import './libraryPast'
import { rents, sales } from './listings'
import { Marks } from './marks'
import { listingVideos, lives, posts, videos } from './media'
import { moments, salesNotes } from './moments'
import { articles } from './news'
import { collects, notices } from './notices'
import './noticesPast'
import { coupons, specials } from './offers'
import { voices, wishes } from './opinions'
import { agents, companies, consultants } from './people'
import './filmTalk'
import './planTalk'
import './saleTalk'
import './articleTalk'
import './liveTalk'
import { remarks, topics } from './topics'
import { tops } from './tops'
import { districts, plates } from './places'
import './pointsPast'
import { policies } from './policies'
import { draws, extraDraws } from './prizes'
import { projects } from './projects'
import { refreshes } from './refreshes'
import { rounds } from './rounds'
import { selections } from './selections'
import { shares } from './shares'
import { shops } from './shops'
import { stores } from './stores'
import { answers, asks, comments } from './talk'
import { userPhotos } from './userPhotos'
import { users } from './users'
import { visits } from './visits'

/**
 * Only a time is asked of the rows, so tables of quite different records can share one list.
 */
const dated: { rows: { time: number }[] }[] = [articles, asks, posts, videos]
// Puts the newest first, in place, so whoever reads these rows afterwards meets the new order. It
// happens once on loading; a row added later isn't moved by it. Code that runs while the modules
// load, like the loop over films in filmTalk, comes before this and can't count on the order.
dated.forEach(({ rows }) => rows.sort((a, b) => b.time - a.time))

/** Everything that the portal knows. What one script writes here, another one shows. */
export const city = {
  districts, plates, schools,
  users, agents, consultants, companies, stores, certificates,
  projects, floorplans, buildings, selections,
  estates, sales, rents, shops, refreshes, tops, shares,
  land, policies,
  articles, asks, answers, comments, voices, wishes,
  videos, listingVideos, posts, lives, topics, remarks,
  moments, salesNotes, userPhotos,
  coupons, specials, claims, gifts, exchanges, freeGifts, drives, draws, extraDraws,
  chats, conversations, messages, customers, notices,
  collects, visits,
  likes: new Marks({ user_content: Math.max(...posts.rows.map(({ id }) => id)) }),
  subscriptions: new Marks(),
  /** Who has brought which new users. */
  invites: new Marks(),
  leads, envelopes, rounds, points, movements,
}
