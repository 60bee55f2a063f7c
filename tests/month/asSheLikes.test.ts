import { testMonth } from './testMonth'

testMonth({ watchesFilms: false, dressesWithCare: false }, [1, 2, 3])
