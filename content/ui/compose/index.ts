export * from './buttons'
export * from './nodes'
export * from './surfaces'
export * from './words'
