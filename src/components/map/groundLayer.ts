import { GridLayer, TileLayer, type Coords, type DoneCallback } from 'leaflet'

declare module 'leaflet' {
  interface GridLayer {
    /** Leaflet's own part of taking a tile away. */
    _removeTile(key: string): void
  }
}

/** How many tiles are asked for in one frame. */
const PORTION = 4

/** Tiles that come and go without holding up the fingers that zoom. */
export class GroundLayer extends TileLayer {
  private waiting: (() => void)[] = []

  protected override createTile(coords: Coords, done: DoneCallback) {
    const tile = new Image()
    const url = this.getTileUrl(coords)
    tile.alt = ''
    tile.onload = () => done(undefined, tile)
    tile.onerror = () => done(new Error(`No tile at ${url}`), tile)
    if (!this.waiting.length) requestAnimationFrame(() => this.ask())
    this.waiting.push(() => tile.isConnected && (tile.src = url))
    return tile
  }

  private ask() {
    this.waiting.splice(0, PORTION).forEach(load => load())
    if (this.waiting.length) requestAnimationFrame(() => this.ask())
  }

  override _removeTile(key: string) {
    // Tiles that are there have no request to be cancelled, which takes time.
    if (this._tiles[key]?.loaded) GridLayer.prototype._removeTile.call(this, key)
    else super._removeTile(key)
  }
}
