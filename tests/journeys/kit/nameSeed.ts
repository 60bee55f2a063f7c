import { beforeEach } from 'vitest'
import { SEED } from './Player'

beforeEach(({ onTestFailed }) => onTestFailed(() => console.error(`This journey was played with SEED=${SEED}.`)))
