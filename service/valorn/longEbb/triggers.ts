/**
 * Lists story events and what follows from them, as prose for a storyteller and not as code. A
 * condition in when is a sentence, so nothing here can test it; whoever reads the list has to
 * judge from the story whether it has come true, and then work the text of then into the telling.
 * The interface stays private to the module while the array is exported, so other modules get the
 * shape through the type of triggers. The list holds no record of what has already happened, which
 * means that a reader has to keep track of that elsewhere.
 */
interface TriggerNote {
  /**
   * A short title for the entry. The sixteen titles differ from each other, which matters to
   * whoever tells entries apart by them, since there is no separate id. A title may merely hint at
   * the event, as 'Supper for the widow' does, so the condition has to be read from when.
   */
  name: string
  /** What has to happen in the story. */
  when: string
  /** What the storyteller makes of it. */
  then: string
  /**
   * Marks an event that may come true more than once. Left out, it reads as undefined, which
   * counts as false in a plain test, so one-time events need not set it. Two entries do: the bell,
   * because ten more bells remain after the first and the same condition can be met at each, and
   * the Kept, because another of them may remember later. The death of Old Pincher can happen
   * once, so that entry goes without.
   */
  isRecurring?: boolean
}

/**
 * Entries build on shared facts, so change them together. The bell text speaks of ten more bells,
 * which makes eleven with the one just read, and the Clay King offers all eleven lines; a
 * different number in one place would break the other. The gentleman in the wet coat who takes a
 * room after the first bell fits the Reckoner as described in 'Stranger at the table'. The field
 * named then holds a string, so a promise that resolves with an entry treats it as a plain value;
 * a function under that name would be called by the promise instead.
 */
export const triggers: TriggerNote[] = [
  {
    name: 'Old Pincher is dead',
    when: 'Old Pincher, the crab, is dead.',
    then: 'Wick\'s family comes out from behind the wall, forty of them, and carries the players up to the Dry Gull on their shoulders, which is uncomfortable. The barred chest under the crab holds the private log of the old harbour-master. Its last entry reads: "Eleven of us went out. I have counted the footprints again."',
  },
  {
    name: 'The words in the bell',
    when: 'Somebody reads the words inside the rim of a great bell.',
    then: 'The line is part of an agreement, and there are ten more bells. That night a very tall gentleman in a wet coat takes a room across the street, pays for eleven years in advance, and goes out again. Let the players find a next bell through a rumour, never through an accident.',
    isRecurring: true,
  },
  {
    name: 'A light answers',
    when: 'The light at Farthing Light is answered by a signal from the Ebb.',
    then: "Something is coming in, slowly, on the bearing that Ansel Dray wrote down. It will be at the foot of the lighthouse in five days. It is a ship's boat, rowed across dry sand, with a crew of Kept and one living child who says that she was sent to collect the lamp oil money.",
  },
  {
    name: 'Supper for the widow',
    when: "Somebody sits with Amity Lowe at Widow's Row until the evening bell.",
    then: 'Amity tells of the twelve sets of footprints and gives the players the key to the cellar door. Behind it a stair leads down under the sea wall to a room with twelve coats on hooks. Eleven are dry.',
  },
  {
    name: 'The digging stops',
    when: "The diggers of Marrable's Claim are freed or win their strike.",
    then: 'Odile Marrable does not punish anybody. She invites the players to dinner and offers them a tenth of the new coast. Meanwhile the diggers have uncovered one more foot of the black door, because they wanted to know.',
  },
  {
    name: 'The black door',
    when: 'Somebody touches or opens the black door.',
    then: 'From now on there are small signs that the players have been entered in a list: their names on a claim slip, an exact sum in a pocket, a chair kept free. Whoever is behind the door knocks once each evening, wherever they are, on whatever is nearest.',
  },
  {
    name: 'Stand down',
    when: 'The Standing Fleet is given the order to stand down.',
    then: 'Two hundred drowned sailors climb down, form ranks and ask for orders. They will follow whoever relieved them, at a slow march. Towns close their gates. Commodore Hale keeps to his cabin with a letter he can at last finish, and would be glad of help with the ending.',
  },
  {
    name: 'Over the Step',
    when: 'The party climbs down over the edge of the Step.',
    then: "They see the tide standing in the distance, held back by nothing. Something behind it turns and keeps pace with them. Yarrow Finn hears her mother's whistle from below. Each landing should cost a choice, not a fight.",
  },
  {
    name: 'The ninth door',
    when: 'The ninth door of the Great Kiln is opened.',
    then: 'The Clay King steps out, white-hot, courteous and ninety years late. He asks whose land this is. Half of Saint Marl kneels, the other half fetches hammers. He has read all eleven lines, since they were pressed into him while he was soft, and he will trade them for a crown.',
  },
  {
    name: 'The whale stirs',
    when: 'The Sleeping Whale on the White Reach wakes or opens an eye.',
    then: 'For one night all wells on the coast are salt, all cellars damp, and every sleeper dreams of standing on deck. In the morning the grey line is a mile closer. Prior Brindle needs more buckets, more hands, and somebody who can sing low.',
  },
  {
    name: 'Stranger at the table',
    when: 'The players meet or speak with the Reckoner, the tall clerk in the wet coat.',
    then: 'It bears them no ill will. It shows them their line in the list, with a date and a space for a signature. If they ask for an error in the accounts it puts down its pen for the first time in ninety-one years. Plant the thought that twelve signed and only eleven towns were saved.',
  },
  {
    name: 'Marked by the House',
    when: 'The players steal from, rob or attack a Salvage House or its claim guards.',
    then: 'House Marrable puts a fair price on a conversation with the players. Three sorts of people come to earn it: a lawyer, a friend, and somebody with a net. Never all at once.',
  },
  {
    name: 'Friends of the coppice',
    when: 'The players help Red Tansy and her band in Crow Coppice.',
    then: "Tansy's people open doors for the players all over the Downs, with a receipt. She lends them the dinner gong, which is no gong, and it begins to swing towards Wether Barrow.",
  },
  {
    name: 'A name for the Kept',
    when: 'One of the Kept remembers who they were.',
    then: "The news goes round among the Kept without a word being spoken. By evening thirty of them stand before the players' door in the rain, patient, each holding something small that they would like explained.",
    isRecurring: true,
  },
  {
    name: 'A ship on land',
    when: "Berenice Oake's ship leaves Lastwater on its rollers.",
    then: 'The whole town pulls. The ship moves a mile a day, and every evening there is dancing. On the third night the wheels are found turned round, and the brake has been taken off by small, cold hands.',
  },
  {
    name: 'Through the mirage',
    when: 'Somebody enters Second Lastwater, the town in the mirage.',
    then: "It is a happy, busy harbour, and everybody knows the players by name and asks after people who have not been born. They may stay for supper. If they carry something out, somebody there will begin to look for it, and the nearest way leads through the players' dreams.",
  },
]
