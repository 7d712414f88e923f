/** What the AI says of something, as Markdown. */
export const aiSummary = (title: string, points = ['画面与标题一致，可以先看采光、楼间距和收纳', '价格、面积以售楼处或经纪人的书面资料为准', '适合周末实地再看一次，早晚各去一趟更放心']) =>
  [`### 一句话`, `这条内容讲的是**${title}**。`, '### 要点', ...points.map((point, index) => `${index + 1}. ${point}`), '> 以上由AI根据标题整理，仅供参考。'].join('\n\n')
