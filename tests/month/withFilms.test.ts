import { testMonth } from './testMonth'

testMonth({ watchesFilms: true, dressesWithCare: true }, [4, 5, 6])
