/** All helpers as one object. Pages use them by name, which loads only what they need. */
export * as common from './all'
