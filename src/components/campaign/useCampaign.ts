import type { Campaign } from './campaigns'

/** What the pieces of a campaign's pages take: its settings, and the claims of what it offers. */
export const [openCampaign, useCampaign] = forSections((campaign: Campaign) => {
  const { script } = campaign
  const takeUnit = useClaim({ script, act: 'getSpecial', action: '抢购' })
  const takeCard = useClaim({ script, act: 'getCard', action: '领取' })
  const join = useClaim({ script, act: 'tuangouSave', action: '报名' })
  return {
    campaign,
    takeCard: (card_id: string | number) => takeCard({ card_id }),
    takeUnit: ({ id, isover }: { id: string; isover: boolean }) => (isover ? showToastNone('该房源已抢购完!') : takeUnit({ special_id: id })),
    /** Signs up for a project's group buy. */
    join: (hid: string | number) => join({ hid }),
  }
})
