// Each name is followed by its character.
const table = `
  quot" amp& lt< gt> nbsp\u00a0 iexcl¡ cent¢ pound£ curren¤ yen¥ brvbar¦ sect§ copy© ordfª laquo« not¬ shy\u00ad
  reg® deg° sup1¹ sup2² sup3³ plusmn± microµ para¶ middot· ordmº raquo» frac14¼ frac12½ frac34¾ iquest¿ AEligÆ
  ETHÐ times× OslashØ THORNÞ szligß aeligæ ethð divide÷ oslashø thornþ OEligŒ oeligœ AlphaΑ BetaΒ GammaΓ DeltaΔ
  EpsilonΕ ZetaΖ EtaΗ ThetaΘ IotaΙ KappaΚ LambdaΛ MuΜ NuΝ XiΞ OmicronΟ PiΠ RhoΡ SigmaΣ TauΤ UpsilonΥ PhiΦ ChiΧ
  PsiΨ OmegaΩ alphaα betaβ gammaγ deltaδ epsilonε zetaζ etaη thetaθ iotaι kappaκ lambdaλ muμ nuν xiξ omicronο piπ
  rhoρ sigmafς sigmaσ tauτ upsilonυ phiφ chiχ psiψ omegaω ensp\u2002 emsp\u2003 thinsp\u2009 zwnj\u200c zwj\u200d
  ndash– mdash— lsquo‘ rsquo’ sbquo‚ ldquo“ rdquo” bdquo„ dagger† Dagger‡ bull• hellip… permil‰ prime′ Prime″
  lsaquo‹ rsaquo› frasl⁄ euro€ trade™ larr← uarr↑ rarr→ darr↓ harr↔ rArr⇒ hArr⇔ sum∑ minus− radic√ infin∞ asymp≈
  ne≠ le≤ ge≥ sdot⋅ loz◊ spades♠ clubs♣ hearts♥ diams♦ imathı inodotı apos'
  acute´ uml¨ tilde˜ circˆ macr¯ cedil¸ lrm\u200e rlm\u200f
`;
/**
 * Splits at plain spaces and line breaks rather than `\s`, which would swallow the characters of
 * `nbsp`, `ensp`, `emsp` and `thinsp`. The last UTF-16 unit of a piece is the character and the
 * rest its name: `mdash—` becomes `mdash` and `—`.
 */
const characters = new Map(
  table
    .trim()
    .split(/[ \n]+/)
    .map((pair) => [pair.slice(0, -1), pair.slice(-1)]),
);

/**
 * Combining marks, which follow their letter in a string. The keys also make up the pattern below.
 */
const accents: Record<string, string> = {
  grave: '\u0300',
  acute: '\u0301',
  circ: '\u0302',
  tilde: '\u0303',
  breve: '\u0306',
  dot: '\u0307',
  uml: '\u0308',
  ring: '\u030a',
  caron: '\u030c',
  cedil: '\u0327',
};
const accentedLetter = new RegExp(`^([a-z])(${Object.keys(accents).join('|')})$`, 'i');

/** Returns the character of an entity such as "mdash" or "uuml". */
export function htmlEntity(name: string): string | undefined {
  const [, letter = '', accent = ''] = accentedLetter.exec(name) ?? [];
  // The table comes first, because `sdot` would also match as an `s` with a dot. Otherwise `uuml`
  // gives `u` and U+0308, which `normalize` joins to `ü`. An unknown name ends as undefined.
  return (characters.get(name) ?? (letter && `${letter}${accents[accent]}`.normalize())) || undefined;
}
