import { share } from '../links'
import { tools } from '../pages/tool'
import { otherName } from '../pages/topic'
import { script } from '../script'

export default script({
  read: {
    '': ask => tools.map(({ title, desc }, index) => ({
      // Tools live on a site of their own.
      url: `${otherName(ask.origin)}/h5/tool/${index}`,
      title,
      share: share(`/pagesD/index/web_tool?index=${index}`, title, desc),
    })),
  },
})
