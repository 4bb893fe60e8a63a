import { PageWrapper } from './PageWrapper'

/** A page that has no content yet: its title and the way back. */
export function EmptyPage({ title }: { title: string }) {
  return <PageWrapper title={title} />
}
