import { AGENT, CONSULTANT } from './city/users'

/** Page addresses, as the portal puts them into its replies. */
const to = (route: string, query: string) => (id: number) => `/${route}?${query}=${id}`

export const link = {
  project: to('pagesB/index/house_detail', 'hid'),
  floorplan: to('pagesB/index/house_units_detail', 'id'),
  sale: to('pagesC/index/esf_detail', 'id'),
  rent: to('pagesC/index/cz_detail', 'id'),
  estate: to('pagesC/index/esf_house_detail', 'hid'),
  school: to('pagesC/index/school_detail', 'id'),
  agent: to('pagesC/index/esf_agent_shop', 'agent_id'),
  consultant: to('pagesD/index/zygw_home', 'zygwuid'),
  user: to('pagesD/index/user_home', 'homeuid'),
  article: to('pagesD/index/news_detail', 'id'),
  ask: to('pagesD/index/ask_detail', 'id'),
  land: to('pagesF/index/tupai_detail', 'id'),
  live: to('pagesA/index/live_detail', 'id'),
  topic: to('pagesD/index/topic_detail', 'id'),
  debate: to('pagesD/index/topic_pk_detail', 'id'),
  post: to('pagesD/index/video_detail', 'id'),
  /** A film alone, without those that follow it. */
  film: to('pagesD/index/video_details', 'id'),
  /** What a user has posted with pictures. */
  moment: (id: number) => `/pages/index/find_detail?objtype=user_content&objval=${id}`,
  /** A project to turn with the finger: from inside, from above, or its buildings. */
  tour: (id: number, kind: 'vr' | 'hp' | '3dld' = 'vr') => `/pagesB/index/house_vr_detail?id=${id}&type=${kind}`,
  /** The shared areas of a building, home by home. */
  areas: ({ projectId, number }: { projectId: number; number: number }) => `/pagesH/index/house_pool_detail?hid=${projectId}&loudong=${number}号楼`,
  video: (id: number) => `/pagesD/index/video_detail?id=${id}&type=house`,
  shop: (kind: 0 | 1 | 2, id: number) => `/pagesH/index/shop_${(['cs', 'cz', 'zr'] as const)[kind]}_detail?id=${id}`,
  /** Exclusive homes that an agent has sent to customers: some on a sheet, or all of them. */
  sheet: to('pagesG/my/esf_share_list', 'id'),
  library: to('pagesG/my/esf_share_all', 'agent_id'),
  /** The AI assistant on a project, which answers a question at once. */
  assistant: (projectId: number, question = '') => `/pagesA/index/ai_agent?type=new_house&hid=${projectId}${question && `&querytext=${question}`}`,
  /** What an agent knows of a customer. */
  customer: ({ id, chatid }: { id: number; chatid: number }) => `/pagesG/my/esf_customer_home?cid=${id}&chatid=${chatid}`,
  /** A chat that has begun: one with an agent, or about a project. */
  conversation: (chatid: number, projectId = 0) => `/pagesE/chat/chats?chatid=${chatid}&ctype=${projectId ? 2 : 1}`,
  /** A chat with a consultant about a project, or with an agent. */
  chat: (uid: number, projectId = 0) => `/pagesE/chat/chats?uid=${uid}${projectId ? `&ctype=2&hid=${projectId}` : '&ctype=1'}`,
  /** A home for sale as a colleague of its agent passes it on, who then stands on its page. */
  saleBy: ({ id, userId }: { id: number; userId: number }, agentId: number) => `/pagesC/index/esf_detail?id=${id}${agentId === userId ? '' : `&proxy_uid=${agentId}`}`,
  /** A chat about a home for sale: it begins with the home's card, and with a question to it. */
  chatAbout: ({ id, userId }: { id: number; userId: number }, question = '') =>
    `/pagesE/chat/chats?uid=${userId}&ctype=1&frms=esf_detail&obj_type=usedhouse&obj_id=${id}${question && `&text=${question}`}`,
}

/** How a page is passed on: as a card that opens it in the client. */
export const share = (page: string, title: string, desc = '', img = '/static/img/logoc2025.png') => ({ title, desc, img, url: `/share${page}` })

/** What users look at, by the word that their history has for it. Films tell so themselves: one swipes from one to the next. */
const visited = [['house', link.project], ['usedhouse', link.sale], ['usedhouse', link.rent], ['article', link.article], ['units', link.floorplan]] as const

/** What the page of an address shows, where that goes into the history. */
export function visitedAt(address: string) {
  const [route, query] = address.split('?')
  for (const [kind, to] of visited) {
    const [its, name = ''] = to(0).split(/[?=]/)
    const id = Number(new URLSearchParams(query).get(name))
    if (its === route && id) return { kind, id }
  }
}

/** Where a user is at home depends on who that is. */
export const homeOf = ({ id, group }: { id: number; group: number }) =>
  group === AGENT ? link.agent(id) : group === CONSULTANT ? link.consultant(id) : link.user(id)
