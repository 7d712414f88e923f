import type { Campaign } from './campaigns'
import type { specialUnit } from './records'

/** What the pieces of a campaign's pages take: its settings, and the claims of what it offers. */
export const [openCampaign, useCampaign] = forSections((campaign: Campaign) => {
  const { script, pictures } = campaign
  const takeUnit = useClaim({ script, act: 'getSpecial', action: '抢购' })
  const takeCard = useClaim({ script, act: 'getCard', action: '领取' })
  const join = useClaim({ script, act: 'tuangouSave', action: '报名' })
  const signUp = useLead()
  return {
    campaign,
    /** The address of one of its pictures, by its name; a whole address stays. */
    picture: (name: string) => (name.includes('/') ? name : `${pictures}/${name}.png`),
    takeCard: (card_id: string | number) => takeCard({ card_id }),
    takeUnit({ id, isover, udata }: Pick<typeof specialUnit, 'id' | 'isover' | 'udata'>) {
      if (udata) return signUp(udata)
      return isover ? showToastNone('该房源已抢购完!') : takeUnit({ special_id: id })
    },
    /** Signs up for a project's group buy. */
    join: (hid: string | number) => join({ hid }),
    /** Sends the user's interest, as the portal describes it. */
    signUp,
  }
})
