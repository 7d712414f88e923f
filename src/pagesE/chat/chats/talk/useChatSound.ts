import { createSound } from '@/platform/sound'
import type { ChatMessage } from './records'

/** The chat's one player: for spoken messages, and for the floor plans that explain themselves. */
export function useChatSound(cardOf: (id: number) => ChatMessage['card']) {
  const player = createSound()
  const state = reactive({
    /** The spoken message that plays. */
    voice: 0,
    /** The message with the floor plan that was heard last. */
    plan: 0,
  })
  /** The player holds the guide of that floor plan. */
  let holdsPlan = false
  /** The spoken message that it had last. */
  let spoken = 0
  const plan = () => cardOf(state.plan)
  const onPlan = (change: Partial<NonNullable<ChatMessage['card']>>) => void (holdsPlan && Object.assign(plan() ?? {}, change))

  function stop() {
    onPlan({ play: 'stop', currentTime: 0 })
    state.voice = 0
  }

  player.on('ready', duration => onPlan({ duration }))
  player.on('progress', currentTime => plan()?.play === 'play' && onPlan({ currentTime }))
  player.on('play', () => {
    onPlan({ play: 'play' })
    if (!holdsPlan) state.voice = spoken
  })
  player.on('pause', () => {
    pausePlan()
    state.voice = 0
  })
  player.on('end', stop)
  player.on('error', () => {
    if (state.voice || plan()?.play === 'play') showToastNone(soundError)
    stop()
  })
  onPageUnload(player.release)
  onPageHide(() => {
    player.pause()
    const heard = plan()
    if (heard?.play) heard.play = 'stop'
    state.voice = 0
  })

  /** Whatever floor plan plays is silent now; it goes on where it stopped as long as nothing else has been heard. */
  function pausePlan() {
    const heard = plan()
    if (heard?.play === 'play') heard.play = 'pause'
  }

  return reactive({
    ...toRefs(state),
    playVoice({ id, content }: ChatMessage) {
      pausePlan()
      holdsPlan = false
      state.voice = spoken = id
      player.load(content)
      player.play()
    },
    togglePlan({ id, card }: ChatMessage) {
      if (!card) return
      state.voice = 0
      if (card.play === 'play') {
        player.pause()
        return pausePlan()
      }
      const goesOn = holdsPlan && state.plan === id && card.play === 'pause'
      pausePlan()
      state.plan = id
      holdsPlan = true
      card.play = 'play'
      if (!goesOn) player.load(card.audio)
      player.play()
      if (card.id) ask('/house_units.php', { ac: 'setAudioHits', id: card.id, type: 'units' }, {})
    },
    pause: player.pause,
    /** Moves whatever plays. */
    seek: player.seek,
  })
}
