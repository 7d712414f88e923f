/** What the settings page offers. The documents can be read also when the server doesn't answer. */
export const settings = {
  priva_url: documentPage('服务协议隐私权政策', 'priva.html'),
  collect_url: documentPage('个人信息收集与使用清单', 'priva.php%3Fauth=ucu'),
  share_url: documentPage('第三方共享信息清单', 'priva.php%3Fauth=share'),
  /** Whether the user may have chats answered by the assistant while away, and does. */
  ai_agent_cont: false,
  ai_agent_reply: false,
  ai_agent_reply_tit: '微聊自动回复',
  ai_agent_reply_desc: '离线时AI托管自动回复消息',
  subscribe: false,
  report_title: '',
  report_phone: '',
  report_desc: '',
}
