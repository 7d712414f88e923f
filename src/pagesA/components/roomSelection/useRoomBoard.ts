import type { AskOptions } from '@/common/ask'
import type { Fields } from '@/platform/http'
import { boardReply, floor, unitTab, type Floor, type UnitTab } from './records'

interface Choice {
  building: string
  units: UnitTab[]
  unit: string
}

/** A building begins with the unit that the server has marked. */
const chosen = (building: string, units: UnitTab[]): Choice => ({ building, units, unit: String(firstChecked(units)) })

/**
 * The rooms of a project by building and unit, asked again every 5 seconds while they are on sale. Rooms and labels always
 * belong together: what comes for an earlier choice is dropped, and a choice that gets no answer is taken back.
 */
export function useRoomBoard<Reply extends typeof boardReply>(script: string, project: Fields, shape: Reply) {
  const choice = shallowRef(chosen('', []))
  /** The building whose units are on their way. */
  const coming = ref<string>()
  const shown = shallowRef<{ choice: Choice; floors: Floor[] }>()
  /** The first rooms haven't come. */
  const failed = ref(false)

  const fields = (ac: string, more: Fields = {}) => ({ ac, ...project, ...more })
  const { reply, state } = useReply(script, () => fields('room_base'), shape, {
    onReply: ({ loudong, danyuan }) => open(chosen(String(firstChecked(loudong)), danyuan)),
  })

  let questions = 0
  let newest = 0

  async function readRooms({ building, unit }: Choice, options: AskOptions = polled) {
    const question = ++questions
    const rooms = await ask(script, fields('room_list', { loudong: building, danyuan: unit }), { resultList: [floor] }, options)
    return rooms && { floors: rooms.resultList, question }
  }

  const poller = usePoller(readRooms, show)

  function show({ floors, question }: { floors: Floor[]; question: number }, of: Choice) {
    // In an older answer a room that has been sold since is free.
    if (of !== choice.value || coming.value !== undefined || question < newest) return
    newest = question
    shown.value = { choice: of, floors }
  }

  function mark(next: Choice) {
    coming.value = undefined
    choice.value = next
    if (reply.value.refreshauto) poller.start(next)
  }

  const takeBack = () => mark(shown.value?.choice ?? choice.value)

  async function open(next: Choice) {
    mark(next)
    failed.value = false
    const rooms = await readRooms(next, { busy: '...' })
    if (rooms) return show(rooms, next)
    if (next !== choice.value || coming.value !== undefined) return
    takeBack()
    failed.value = true
  }

  async function chooseBuilding(building: string) {
    poller.stop()
    coming.value = building
    const answer = await ask(script, fields('room_danyuan', { loudong: building }), { danyuan: [unitTab] }, { busy: '...' })
    if (building !== coming.value) return
    if (answer) open(chosen(building, answer.danyuan))
    else takeBack()
  }

  return {
    reply,
    board: reactive({
      state: computed(() => ({
        ...state,
        loaded: Boolean(shown.value),
        failed: state.failed || failed.value,
        again: () => (state.loaded ? void open(choice.value) : state.again()),
      })),
      building: computed(() => coming.value ?? choice.value.building),
      choice,
      shown: computed(() => shown.value ?? { choice: choice.value, floors: [] }),
      chooseBuilding,
      /** As long as another building's units are on their way, those on the screen aren't the ones to choose from. */
      chooseUnit: (unit: string) => void (coming.value === undefined && open({ ...choice.value, unit })),
    }),
  }
}
