/** At these a word is cut in two. "(s)" may be missing. */
const table = `
  andon(s) ortion(s) road(s) olutel(y) orb(s) use(s) ddler(s) ester(s) ident(s) plis(h) ieve(s) ling(s)
  playing play entially quire(s) ross ist(s) ress iveness eller(s) ition(s) zing(s) sing(s) mission(s)
  venture(s) vertising(s) vice(s) viser(s) utant(s) ocate(s) frican(s) noon(s) gressive(s) reement(s)
  ultural(s) craft(s) cohol(s) iance(s) azing ient(s) iversary iversaries pate where artment(s) arently
  iate(s) itect(s) angement(s) istic(s) leep(s) umption(s) ure(s) letic(s) itude(s) orney(s) tract(s) ience(s)
  ness ake(s) rier(s) une(s) ball(s) ically room(s) each auty auties board(s) ong(s) eath eyond isible(s)
  illion(s) ological(s) friend(s) fast(s) liant(s) utter(s) abin(s) full(y) holic(s) brate(s) bration(s) emony
  emonies man men rence(s) ize(s) ese hood(s) stance(s) ative(s) ment(s) ognitive(s) league(s) plaint(s)
  plain(s) pletel(y) licated prehensive(s) centrate(s) centration(s) clusion(s) gressional(s) ensus
  sequence(s) ervative(s) itute(s) emporary emporaries ization(s) tribute tribution roversial(s) roversy
  roversies iction(s) oking(s) operation(s) porate(s) poration(s) respondent(s) tton(s) ouch ouches ouncil(s)
  selor(s) ourag(e) razy razies isis ises ticism(s) riculum(s) erous crease(s) endant(s) ensive(s) initely
  ocracy ocracies ocratic(s) pression(s) serve(s) perate(s) struction(s) etermine(s) etaile(d) icult iculties
  iffier ently ining(s) ipline(s) tinguish tinguishes istant istances isease(s) pute(s) orce(s) estic(s)
  town(s) ton(s) motion motional force(s) forcement(s) ually olution(s) olve(s) losion(s) lore(s) pose(s)
  posure(s) ensive reme(s) remely amiliar(s) amous ashion(s) ederal teen(s) ealing(s) eeling(s) iter(s)
  ishing(s) avor(s) ever(s) axy axies mental(s) netic(s) father(s) mother(s) reatest antee anties eline(s)
  itat(s) quarter(s) less lessness hold(s) undred thesis agination(s) agine(s) mediate mediately igrant(s)
  igration(s) ication(s) possible(s) press presses centive dependence dependent(s) ustrial(s) flation(s)
  fluence(s) fluency fluencies iative(s) quiry quiries lectua(l) ensit(y) roductio(n) roduce(s) roducing
  erview(s) igator igation igate illing atory atories ather islation(s) itimate(s) style(s) iterall(y) iterary
  acturing acturer(s) riage(s) while ication ilitary ilitaries nister(s) useum(s) rative(s) ecessarily
  otiation theless ligation(s) asionally vious viously portunity portunities anning(s) ocket(s) ishment(s)
  back(s) cognition(s) peatedl(y) tirement(s) atisfaction(s) atisfy atisfies olarship(s) nior(s) eriousl(y)
  ettlement(s) helter(s) ooting(s) hower(s) ituation(s) light lightly ophisticated ophisticatedly ufficient
  prisingly prise(s) prising prised payer(s) spoon(s) lescope(s) fore(s) morrow(s) dition(s) ditional(s)
  formation(s) reat(s) reatment(s) reaty reaties rouble(s) roop(s) timately fortunately iversity iversities
  essel(s) illage(s) olation(s) alition(s) ulnerable(s) eadable(s) elfare(s) spread(s) onderfu(l) esterday
`

/**
 * Matches a single letter in brackets, such as the "(s)" of "andon(s)", and captures it so that it
 * can be put back without them. With no global flag, `replace` changes just the first match, so an
 * entry can hold one optional letter and no more. A longer group such as "(es)" would not match
 * and would stay in the ending, brackets included.
 */
const isOptional = /\((\w)\)/

/**
 * Gives two spellings for each entry, without the optional letter and with it: "plis(h)" becomes
 * "plis" and "plish", "andon(s)" becomes "andon" and "andons". An entry without brackets, such as
 * "play", comes out twice unchanged, and the Set keeps one of them. The same holds for endings
 * that the table lists more than once, such as "ication" beside "ication(s)", so a repeated entry
 * does no harm. The trim has to come before the split: the table starts and ends with a line
 * break, and each would otherwise add an empty ending to the set.
 */
export const wordEndings = new Set(
  table
    .trim()
    .split(/\s+/)
    .flatMap((ending) => [ending.replace(isOptional, ''), ending.replace(isOptional, '$1')]),
)
