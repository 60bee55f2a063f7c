import { testMonth } from './testMonth'

testMonth({ watchesFilms: true, dressesWithCare: true })
