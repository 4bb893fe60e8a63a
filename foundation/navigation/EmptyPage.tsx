import { Heading, Row, useMediaFaster } from '../../kit'
import { BackButton } from './BackButton'
import { PageWrapper } from './PageWrapper'

/** A page that has no content yet: its title and the way back, which only narrow windows have in a bar. */
export function EmptyPage({ title }: { title: string }) {
  const { tablet } = useMediaFaster()
  return (
    <PageWrapper title={title}>
      {tablet && (
        <Row alignItems="center" gap="$2">
          <BackButton />
          <Heading>{title}</Heading>
        </Row>
      )}
    </PageWrapper>
  )
}
