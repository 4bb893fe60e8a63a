import { Table } from '../table'

export const banners = new Table<{ id: string }>('banners', () => [])
