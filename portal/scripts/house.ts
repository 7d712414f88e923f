import { city } from '../city'
import { albumPhotos } from '../city/floorplans'
import { byLetter, isNamed } from '../city/letters'
import { done, script } from '../script'

const entry = ({ id, name }: { id: number, name: string }) => ({ hid: id, hname: name })

export default script({
  read: {
    houseIndex: () => byLetter(city.projects.rows).map(({ letter, data }) => ({ letter, data: data.map(entry) })),
    houseIndexSearch: ask => city.projects.where(project => isNamed(project, ask.text('keys'))).map(entry),
    detail_album_pre: ask => city.projects.get(ask.number('hid')) ? albumPhotos(ask.number('hid'), ask.text('cate')) : [],
  },
  write: {
    call: () => done(),
  },
})
