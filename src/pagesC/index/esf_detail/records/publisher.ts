import { personItem } from '@/components/rows/records'

/** Who sells the listing, and the agents who help. */
export const publisher = {
  user_group: 3,
  is_rz: 0,
  uid: 0,
  headimg: '',
  contact_name: '',
  contact_phone: '',
  company_name: '',
  agent_name: '',
  agent_filings_text: '',
  agent_beian_tips: '',
  agent_home_url: '',
  agentcollect: false,
  totalHouse: 0,
  serviceHouses: '',
  chaturl: '',
  chattext: '',
  botchatbtn: '微聊',
  botcallbtn: '电话',
  proxy_agent_tit: '',
  proxy_more: '',
  proxy_agent_tags: [''],
  proxy_agent: [alsoNamed({ ...personItem, user_group: 5 }, { usertext: ['company'] })],
  agent_invite: { showdelay: 10, showtime: 10, realname: '', headimg: '', company: '', title: '', desc: '', button: '', chaturl: '' },
}
