import { testMonth } from './testMonth'

testMonth({ watchesFilms: false, dressesWithCare: false })
