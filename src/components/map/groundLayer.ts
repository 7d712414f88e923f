import { GridLayer, TileLayer, type Coords, type DoneCallback } from 'leaflet'

declare module 'leaflet' {
  interface GridLayer {
    /** Leaflet's own part of taking a tile away. */
    _removeTile(key: string): void
  }
}

/** On a slow line, tiles that are asked for all at once also come all at once, and late. */
const AT_ONCE = 4

/** Tiles that come from the middle outwards, and go without holding up the fingers that zoom. */
export class GroundLayer extends TileLayer {
  private waiting: { tile: HTMLImageElement; url: string; coords: Coords }[] = []
  private readonly loading = new Set<HTMLImageElement>()

  protected override createTile(coords: Coords, done: DoneCallback) {
    const tile = new Image()
    const url = this.getTileUrl(coords)
    tile.alt = ''
    // Leaflet takes `onload` from tiles whose scale the fingers leave, and shows those that wait when they come back to it.
    tile.addEventListener('load', () => done(undefined, tile))
    tile.addEventListener('error', () => done(new Error(`No tile at ${url}`), tile))
    if (!this.waiting.length) requestAnimationFrame(() => this.ask())
    this.waiting.push({ tile, url, coords })
    return tile
  }

  /** How far a tile lies from the middle of the map, in tiles. */
  private distance({ x, y, z }: Coords) {
    const middle = this._map.project(this._map.getCenter(), z).unscaleBy(this.getTileSize())
    return Math.hypot(x + 0.5 - middle.x, y + 0.5 - middle.y)
  }

  private ask() {
    // Some have gone again before their turn.
    this.waiting = this.waiting.filter(({ tile }) => tile.isConnected)
    while (this._map && this.waiting.length && this.loading.size < AT_ONCE) {
      const nearest = this.waiting.reduce((one, other) => (this.distance(other.coords) < this.distance(one.coords) ? other : one))
      this.waiting.splice(this.waiting.indexOf(nearest), 1)
      this.load(nearest.tile, nearest.url)
    }
  }

  private load(tile: HTMLImageElement, url: string) {
    const next = () => void (this.loading.delete(tile) && this.ask())
    this.loading.add(tile)
    tile.addEventListener('load', next)
    tile.addEventListener('error', next)
    tile.src = url
  }

  override _removeTile(key: string) {
    // Tiles that are there have no request to be cancelled, which takes time.
    if (this._tiles[key]?.loaded) GridLayer.prototype._removeTile.call(this, key)
    else super._removeTile(key)
  }
}
