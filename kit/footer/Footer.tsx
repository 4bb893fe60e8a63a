import { Anchor, useMedia } from 'tamagui'

import { Button } from '../button/Button'
import { Icon } from '../icon/Icon'
import { Image } from '../image/Image'
import { Box } from '../layout/Box'
import { Column, Row } from '../layout/stacks'
import LinkNewTab from '../links/LinkNewTab'
import { openAddress } from '../links/openAddress'
import { hint } from '../accessibility/hint'
import { addresses, pictures } from '../settings'
import { Text } from '../text/Text'

/**
 * The name is not drawn as text, but it is the React key, the button's label and the end of its
 * hint, so it must be unique and readable. A shift moves the icon sideways inside its button; -1
 * moves it one unit to the left.
 */
const communities: { name: string; icon: string; address: string; shift?: number }[] = [
  { name: 'Reddit', icon: 'social_reddit', address: addresses.reddit, shift: -1 },
  { name: 'Discord', icon: 'social_discord', address: addresses.discord },
  { name: 'Instagram', icon: 'social_instagram', address: addresses.instagram },
  { name: 'Twitch', icon: 'social_twitch', address: addresses.twitch },
  { name: 'Twitter', icon: 'social_twitter', address: addresses.twitter },
]

/**
 * The page is both the React key and the last part of the address below the help centre, so it
 * must match a page there; the title is just the text shown.
 */
const helpPages = [
  { title: 'Terms of Service', page: 'terms-of-service' },
  { title: 'Community Guidelines', page: 'community-guidelines' },
  { title: 'Privacy Policy', page: 'halvorn-privacy-policy' },
  { title: 'Guidebook', page: 'getting-started' },
  { title: 'Support', page: 'account-questions' },
]

/** The foot of a page that is read in a browser. */
export default function Footer() {
  const { isMobile } = useMedia()
  // The height is fixed on wide layouts but left open on mobile, where the stacked parts need more
  // room. The negative top margin draws the footer 80 units up into whatever comes before it, so
  // content that ends there needs space below. The year is read from the device's clock at each
  // render.
  return (
    <Column
      role="contentinfo"
      width="100%"
      height={isMobile ? undefined : '$24'}
      alignItems="center"
      justifyContent="center"
      paddingHorizontal="$4"
      paddingBottom={isMobile ? '$15' : undefined}
      backgroundColor="$core0"
      borderTopWidth={isMobile ? 0 : 1}
      borderColor="$coreA1"
      marginTop={-80}
    >
      <Row
        width="100%"
        maxWidth="$desktop"
        alignItems="center"
        justifyContent="space-between"
        {...(isMobile && { flexDirection: 'column', gap: '$2' })}
      >
        <Column gap={isMobile ? '$2' : '$3'}>
          <Anchor href={addresses.maker} target="_blank" rel="noreferrer">
            <Image
              src={`${pictures.makerLogo}/public`}
              alt="Halvorn Logo"
              contentFit="contain"
              height="$2"
              width="$12"
              left={9}
            />
          </Anchor>
          <Text color="$coreA8">© {new Date().getFullYear()} Halvorn</Text>
        </Column>
        <Column gap="$2" alignItems={isMobile ? 'center' : 'flex-end'}>
          <Row gap="$1">
            {communities.map((community) => (
              <CommunityButton key={community.name} {...community} />
            ))}
          </Row>
          <Row gap="$2" {...(isMobile && { flexDirection: 'column', alignItems: 'center' })}>
            {helpPages.map(({ title, page }) => (
              <LinkNewTab key={page} href={`${addresses.helpCentre}/${page}`}>
                <Text color="$coreA8" display="flex" flexBasis="auto">
                  {title}
                </Text>
              </LinkNewTab>
            ))}
          </Row>
        </Column>
      </Row>
    </Column>
  )
}

/**
 * The button shows an icon alone, so a screen reader depends on the label: the Discord entry is
 * announced by that name, with a hint that says what a press opens.
 */
function CommunityButton({ name, icon, address, shift }: (typeof communities)[number]) {
  return (
    <Button
      circular
      onPress={() => openAddress(address)}
      aria-label={name}
      {...hint(`Open Quillmere ${name}`)}
    >
      <Box left={shift}>
        <Icon name={icon} fontSize="$4" size="$2.5" />
      </Box>
    </Button>
  )
}
