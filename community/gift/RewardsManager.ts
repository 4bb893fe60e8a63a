/** The gift's fixed texts, and the amount that its last page names. */
export class RewardsManagerType {
  readonly chooseRewardText = 'Choose Your Reward'
  readonly thankYouText = 'Thank You!'
  readonly giftDeliveredText =
    'Beep, boop. Your gift has been delivered! Thanks for sticking with us—now get back out there and create!'
  readonly returnHomeText = 'Return Home'
  readonly explanationText =
    'Quillmere was down more often than it should have been lately, because of trouble with our database that is solved by now. We play here ourselves, so we know what it is like when a story stops in the middle of a sentence, and we want to make it up to you. Some of you lost a minute and others a whole evening, so you decide for yourself what would be fair. Use the slider above to choose how many credits you would like. Thank you for your patience, and for standing by us. Have a wonderful time in your stories!'
  readonly commitmentDetailsText =
    'We promise to give you as much as we can each time you open Quillmere. When something goes off track, we take it seriously. Your trust means everything to us, and we will make this right.'

  private amount = 0

  get claimedAmount() {
    return this.amount
  }

  set claimedAmount(amount: number) {
    this.amount = amount
  }

  /** Phones break the second paragraph where it reads best. */
  getSorryText(isMobile: boolean) {
    return `We know how frustrating interruptions can be.\n\nYour experience matters to us,${isMobile ? '\n' : ''} and we're committed to making it right.`
  }
}

export const RewardsManager = new RewardsManagerType()
