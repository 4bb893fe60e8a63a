// What the tiers of a converted world tell the AI about perks, and how many skill points a new class brings.
// Each guidance names in turn: power and scope, impact, duration, role in play, the skill's concept, the name.

export const convertedClassTiers = [
  {
    name: 'Novice',
    endingLevel: 9,
    bonusSkillPoints: 40,
    perkDescription: `* A simple, minor ability of very limited power and narrow scope
* Gives a small advantage that makes an ordinary task a little easier
* Works at once or for a few moments only
* Has minimal impact on a fight, and helps most with everyday actions
* Shows the first, most basic use of the skill's concept
* The name shows a beginner who has just learned the essentials`,
  },
  {
    name: 'Apprentice',
    endingLevel: 19,
    bonusSkillPoints: 25,
    perkDescription: `* A modest ability of limited power that can be used in more than one way
* Gives a noticeable advantage in the situations that it is made for
* Works as a small, temporary boost of a few minutes at most
* Opens a minor tactical option in a fight or in play
* Builds on the basics of the skill's concept with a first idea of its own
* The name shows a student who has begun to find their way`,
  },
  {
    name: 'Journeyman',
    endingLevel: 29,
    bonusSkillPoints: 30,
    perkDescription: `* A dependable ability of moderate power and useful scope
* Gives a clear advantage that others can see
* Works as a distinct boost that lasts through a scene or a short fight
* Opens a tactical option that is worth planning for
* Uses the skill's concept with practice and confidence
* The name shows a trained hand who earns a living with the skill`,
  },
  {
    name: 'Adept',
    endingLevel: 39,
    bonusSkillPoints: 35,
    perkDescription: `* A strong ability with a scope that reaches beyond its user
* Has significant impact, and can change the game in specific situations
* Works for a moderate time, long enough to carry out a plan
* Opens clear strategic options in and out of combat
* Joins several sides of the skill's concept into something new
* The name shows skill that others seek out and talk about`,
  },
  {
    name: 'Expert',
    endingLevel: 49,
    bonusSkillPoints: 40,
    perkDescription: `* A powerful ability that covers a wide range of uses
* Turns the tide in many situations
* Works for a long time, or has a more substantial effect when it is short
* Opens several tactical options, and forces opponents to answer it
* Shows a deep understanding of the skill's concept
* The name shows a recognised authority on the skill`,
  },
  {
    name: 'Master',
    endingLevel: 59,
    bonusSkillPoints: 50,
    perkDescription: `* A potent ability that few can match, with a wide scope
* Is decisive in most encounters in which it is used
* Works for an extended time, or over a wide area
* Shapes how a whole fight or a whole scene is played
* Bends the skill's concept to its user's will
* The name shows complete command of the skill`,
  },
  {
    name: 'Grandmaster',
    endingLevel: 69,
    bonusSkillPoints: 55,
    perkDescription: `* A game-changing ability of great power and very wide scope
* Drastically affects most encounters, whatever their kind
* Has long-lasting effects that are felt after the scene has ended
* Lets its user take on what would otherwise need many
* Takes the skill's concept further than its teachers thought possible
* The name shows a master whom other masters learn from`,
  },
  {
    name: 'Ascendant',
    endingLevel: 79,
    bonusSkillPoints: 60,
    perkDescription: `* An exceptionally powerful ability that leaves common limits behind
* Can decide a major encounter alone
* Has extended effects, some of them permanent changes of the world
* Gives its user a part in play that nobody else can fill
* Raises the skill's concept above what mortals usually reach
* The name shows somebody rising beyond their own kind`,
  },
  {
    name: 'Transcendent',
    endingLevel: 89,
    bonusSkillPoints: 65,
    perkDescription: `* An extraordinarily powerful ability whose scope is hard to measure
* Alters the dynamics of the game for everybody in it
* Has long-lasting or permanent consequences
* Makes armies, rulers and powers change their plans
* Turns the skill's concept into a force of its own
* The name shows a power that has left the ordinary world behind`,
  },
  {
    name: 'Mythic',
    endingLevel: 99,
    bonusSkillPoints: 70,
    perkDescription: `* An ability of legendary power beyond every normal limit
* Has an impact that stories will be told about for generations
* Has permanent effects that reshape the world
* Decides wars and the fate of whole regions
* Is the skill's concept as myths describe it
* The name shows a living legend`,
  },
  {
    name: 'Absolute',
    endingLevel: 100,
    bonusSkillPoints: 100,
    perkDescription: `* An ability of unparalleled power that defines what is real
* Has an impact that nothing in the world can equal or undo
* Lasts for as long as its user wants it to
* Gives godlike advantages in every situation
* Is the skill's concept itself, complete and without flaw
* The name shows ultimate authority over the skill and over reality`,
  },
]
