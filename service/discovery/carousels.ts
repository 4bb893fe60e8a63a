import { Table } from '../table'

export const carousels = new Table<{ id: string }>('carousels', () => [])
