/**
 * The rows of lists, one function for each kind of row. Lists spell some fields differently:
 * the functions keep those apart, so that a client which reads the wrong one is found out here.
 */
export * from './banners'
export * from './comments'
export * from './find'
export * from './listings'
export * from './lists'
export * from './messages'
export * from './people'
export * from './projects'
export * from './questions'
export * from './stories'
export * from './things'
