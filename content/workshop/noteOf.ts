import { tmpdir } from 'node:os'
import { join } from 'node:path'

/** The file in which a worker's watch says where a hanging job is busy. */
export const noteOf = (pid: number) => join(tmpdir(), `workshop-${pid}.txt`)
