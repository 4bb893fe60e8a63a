import { config } from '../../foundation/config/config'

/** What people may read while their story loads; each fits on a phone in four lines. */
export const tips: readonly string[] = [
  // Taking a turn
  '"Do" is for deeds. Write "climb the wall", and the story tells whether you end up on top of it or beside it.',
  'Use "Say" to speak as your character. You can leave out the quotation marks; they come by themselves.',
  '"Story" lets you write the next passage yourself. Whatever you put there has happened, dragons included.',
  'With "See" you get a picture of the scene. Describe what to look at, or let the story choose.',
  'Pictures cost credits. Under Image Generator in the settings you see how many, and which other painters there are.',
  'Short turns are fine. "Open the door" has started more trouble than any speech ever did.',
  'Say what you are after, not only what you do. "Distract the guard to reach the keys" gives the AI something to work with.',
  'Not sure what to do? Press Continue without writing anything and see where the story goes on its own.',
  'Continue also helps when a passage stops halfway. The AI picks up right where it left off.',
  'You may write several things in one turn. The story takes them in order, and something may well come in between.',
  'A turn can be a thought. "Do: wonder why the innkeeper lied" often gets you closer to the answer.',
  'Name the people and things you mean. "Give the lantern to Mara" leaves less to chance than "give it to her".',
  'You can jump ahead. Use "Story" and write "Three days later, at the harbour", and that is where you are.',
  'In Do and Say you are "you". Write "draw my sword" or "draw your sword"; the story understands both.',
  'The story follows your tone. Write playfully and it will joke along; write in dread and the lights go out.',

  // Changing what happened
  'Not happy with a passage? Retry writes it anew, as often as you like, from the same turn of yours.',
  'Retry goes a different way each time. If three attempts feel alike, change your own turn instead.',
  'Every word of your story can be edited, also those the AI wrote. Press a passage and change it in place.',
  'Fix small mistakes early. The AI reads back what stands there, and a wrong name soon becomes the right one.',
  'Erase takes away the last step of the story. Press it again to go back further.',
  'Erased too much? Undo brings it back, and Redo takes it away again if it was right after all.',
  'While you edit, "Rewind Story to Cursor" drops everything after the place you are at. A fresh start from the good part.',
  'Trim the end of a passage that went too far, then press Continue. The story takes the other road.',
  'The AI learns from what stays in the story. Retry the dull passages, and the later ones get better too.',
  'If a character acts out of character, change that one sentence. They will remember who they are.',

  // Where things are
  'Your adventures save themselves after every turn. Close the app in the middle of a sword fight if you must.',
  'Recently Played on the home page takes you back to where you left off, with the latest story first.',
  'All your adventures are on your profile. Press your picture in the top bar to get there.',
  'Found something for later? Bookmark it from the menu on its card, and it waits under Bookmarks on your profile.',
  'Deleted stories go to the Trash on your profile first. Until you delete them there too, you can restore them.',
  'Duplicate an adventure before a big decision. Then you can play both endings and compare the damage.',
  'Published adventures can be read like a book. Open one from Discover and turn its pages.',
  'The same scenario never plays the same way twice. Go back to an old favourite and take the other door.',
  "On a scenario's page you find the adventures that others played from it. See how they got past the troll.",
  'The play button at the bottom of the home page has it all: start something new, continue, or play with friends.',

  // Finding stories
  'Discover knows more than the front page shows. Change the sort order to New to be among the first to play something.',
  'Press a tag on a story to find others like it. That is how one pirate scenario turns into a whole weekend.',
  'In Search you can look for a title, a tag or a creator. Filters narrow it down to what you feel like tonight.',
  'Like somebody\'s scenarios? Follow them from their profile, and the filter "Following" shows only people you chose.',
  'Filter scenarios by how they start: with a story, with a character you create, or with a choice.',
  '"Show Less Like This" in the menu of a card keeps that kind of scenario out of your way.',
  "An upvote costs nothing and helps a good story find its readers. The thumb is on every story's page.",
  'Creators read their comments. Tell them which moment got you; it may well be the reason they write the next one.',

  // Playing together
  'Stories are better with witnesses. Press Play, then Multiplayer, and create a game for you and your friends.',
  'Got a code from a friend? Press Play, then Multiplayer, type its eight characters, and you are in.',
  'Give your character a name in a multiplayer game, so that the story knows who opened the cursed box.',
  "In a shared game everybody's turns go into the same story. Agree on a plan, or enjoy not having one.",
  "When you play with friends, the AI model is the host's choice. How the story looks is up to each of you.",
  'Third Person lets the story speak of your characters by name. With more than one hero that saves a lot of confusion.',
  "You can leave a friend's game from the menu on its card, and come back later with the same invite link.",
  'Playing alone with several heroes? Switch on Third Person and take turns for each of them.',
  'Met somebody whose stories you like? Send them a friend request from their profile, and play the next one together.',

  // Rewards and scales
  "There is a reward for you every day. Press the present in the home page's top bar and see what it is.",
  "Daily rewards bring scales, and now and then a picture or an avatar that you can't get anywhere else.",
  'Scales are for saying thank you. Tip a creator from the menu on their story, or from their profile.',
  "Even five scales make a creator's day. You choose the amount when you tip.",
  'New avatars that you earn appear when you edit your profile. Press your picture there to change it.',

  // Creating and publishing
  "Every scenario started as an idea in somebody's head. Yours can too: press Play, then Create Scenario.",
  'Start your scenario from a template if the empty page stares back. You can change every word of it later.',
  'A good opening ends with a question. Put the player in front of a door, a stranger or a ticking clock.',
  'A scenario can begin with a choice. Give each option its own opening and let players pick their trouble.',
  'With a character creator, players choose who they are before the story starts. Your story cards become the choices.',
  'Keep a story Private while you work on it. Unlisted lets in everyone who has the link, Published the whole world.',
  'Write a description before you publish. It is the first thing people read, and often the last if it is missing.',
  'Pick tags that players would search for. Up to ten fit, but three good ones do more than ten vague ones.',
  'Choose a content rating that fits your story, so that it finds the players who will enjoy it.',
  'Not sure about the rating? "Check Rating" in your scenario\'s details has the AI look at it and explain its answer.',
  "A cover says what kind of story it is before anyone reads a word. Choose one in your story's details.",
  'Play your own scenario before you publish it. Five turns will tell you more than an hour of rereading.',
  'Proud of an adventure? Publish it, and others can read how you talked your way out of the dungeon.',
  'Your scenario can have scripts that react to every turn. You write them on the Quillmere website.',

  // Steering the story
  'Plot Essentials hold what must never be forgotten: who you are, what you carry, why the king wants you back.',
  'The AI reads your Plot Essentials with every turn. Keep them short, and each line will count for more.',
  'An Author\'s Note sets the style. Try "short sentences, dry humour" and watch the next passage change.',
  "Keep the Author's Note to a line or two. It works strongly, and a long one pulls the story off its road.",
  'AI Instructions are the rules of the house. Tell the AI how to write, and what it should leave to you.',
  'Say in your AI Instructions what you want rather than what you don\'t. "Let me decide what I say" works well.',
  'Changed the AI Instructions and regret it? Choose Model Default, or Scenario Default if the creator wrote some.',
  'The Story Summary tells the AI what happened long ago. You can rewrite it whenever history needs correcting.',
  'Has your story moved on? Update the Plot Essentials as well, or the AI will go on searching for a ring you found.',
  'Add only the plot components that you need. Many great adventures run on an opening and nothing else.',

  // Story cards
  "Story cards are your world's encyclopedia. The AI opens one as soon as one of its triggers is mentioned.",
  'Give a story card several triggers, separated by commas: "Mara, innkeeper, the Crooked Lantern".',
  'Choose triggers that come up in the story. A card for the dragon only helps if somebody says "dragon".',
  'Write the entry of a story card as if the AI had never heard of it. Only the entry reaches the AI; the notes are yours.',
  'There are story cards for characters, classes, races, locations and factions, and custom ones for everything else.',
  "Out of ideas? Let the AI write a story card for you, then change what doesn't fit your world.",
  'Does the AI mix up two characters? Give each a story card with one feature that nobody could miss.',
  'Story cards cost nothing until they are needed. Have as many as your world deserves.',

  // Memory and context
  'The AI sees only so much of a long story at once. That window is called the context, and you can look inside.',
  'Wonder why the AI forgot something? "Inspect Input" in the settings shows exactly what it got to read.',
  'Text is measured in tokens, about four letters each. A longer context holds more of them, and so more of your story.',
  'The Memory Bank keeps moments from long ago and brings back those that matter now. You find it under Memory System.',
  'With Auto Summarization the story writes its own summary as you play. Read it now and then; it is often touching.',
  'You can read the memories of your story, correct them and delete them. If only that worked for everybody.',
  'The Context Warning marks passages for which something had to be left out. Shorter plot components make room.',
  'In the context viewer each colour is one kind of text. If one takes up half the bar, that is where to cut.',

  // Models and advanced settings
  'Models have personalities. If yours feels flat tonight, choose another one in the settings and press Retry.',
  'Response Length decides how much the AI writes in a turn. Short answers give you more say in what happens.',
  "Temperature is the AI's courage. Turn it up for surprises, and down when the surprises stop making sense.",
  'Have you turned one slider too many? Each one in Model Settings has a button that puts it back.',
  'Raw Model Output shows what the AI wrote before we tidied it up. Expect half sentences, and sometimes a pearl.',
  'Model settings belong to one story. You can be wild in one adventure and sensible in the next.',
  'Help us make the stories better: with "Improve the AI" you let us learn from how well the models do.',

  // Looks and comfort
  'Your story can wear other clothes. Under Appearance you find themes that change the whole page.',
  'Print, Clean or Hacker? Choose the letters that your story is set in under Appearance, Text Style.',
  'Small letters, tired eyes? "Larger Accessibility Sizes" under Appearance makes the story text as large as you like.',
  "With Colorful switched on, the page takes its colours from your story's cover. A swamp looks like a swamp.",
  'Sticky Turn Input keeps the text field open after each turn. Good for fast talkers with large screens.',
  'Know your buttons by heart? Compact Buttons hides their labels and leaves more room for the story.',
  'Prefer your text to stand still? Switch off Text Animation under Accessibility.',
  'High Contrast makes the story easier to read in bright light, or whenever you like it plain.',

  // Safety
  'You decide how far your stories go. Choose Safe, Moderate or Mature under AI Safety in the settings.',
  'Discover shows only the content ratings that you allow. Change them in the filters whenever you like.',
  "Saw something that doesn't belong here? Report it from the menu on its card and tell us what is wrong with it.",

  // Help
  `Questions about anything at all? The help centre has the long answers: ${config.HELP_CENTRE_URL}`,
  `Meet other players, swap scenarios and hear the news first in our community: ${config.COMMUNITY_DISCORD_URL}`,
  `Is Quillmere down, or is it you? The status page knows: ${config.STATUS_PAGE_URL}`,
  'Sometimes we ask how you like Quillmere. Tell us what could be better; that is where the next improvement starts.',
  'There is no wrong way to play Quillmere. If you and the dragon would rather open a bakery, open a bakery.',
]
