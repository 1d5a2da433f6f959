// Draws the flags of all countries with an ink rim, and the list of their names and codes.
// In any folder outside the project:  npm i flag-icons @resvg/resvg-js && node PROJECT/art/flags.mjs
import { createRequire } from 'module'
import { readFileSync, writeFileSync, mkdirSync } from 'fs'
import { dirname, join } from 'path'
import { fileURLToPath } from 'url'

/**
 * Packages are looked up from the folder the script is started in, not from the project.
 * createRequire only needs a path in that folder, so no file x has to exist.
 */
const load = createRequire(join(process.cwd(), 'x'))
const { Resvg } = load('@resvg/resvg-js')
const source = join(process.cwd(), 'node_modules/flag-icons')
const content = join(dirname(fileURLToPath(import.meta.url)), '../content')
const { ink, sea, foam } = JSON.parse(readFileSync(join(content, 'style/tokens.json'))).colour

/**
 * NFD splits an accented letter into letter and mark; the pattern then drops the mark, apostrophes
 * and whatever else is not printable ASCII, so Côte d'Ivoire becomes Cote dIvoire.
 */
const plain = name => name.normalize('NFD').replace(/[^\x20-\x7e]|'/g, '')
const globe = `<svg viewBox="0 0 4 3"><rect width="4" height="3" fill="${sea}"/><g fill="none" stroke="${foam}" stroke-width=".12"><circle cx="2" cy="1.5" r="1.1"/><ellipse cx="2" cy="1.5" rx=".5" ry="1.1"/><path d="M.9 1.5h2.2M1.1 .9h1.8M1.1 2.1h1.8"/></g></svg>`

function draw(name, svg) {
  // The outer tag gives way to one that stretches the old viewBox over 90 by 66. It declares xlink
  // itself, since a declaration on the replaced tag is lost.
  const flag = svg.replace(/<svg[^>]*>/, tag => `<svg x="3" y="3" width="90" height="66" preserveAspectRatio="none" viewBox="${/viewBox="([^"]+)"/.exec(tag)[1]}" xmlns:xlink="http://www.w3.org/1999/xlink">`)
  // Half of the 5 wide rim lies outside the rectangle, 2.5, which fits the margin of 3.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="72"><clipPath id="rim-clip"><rect x="3" y="3" width="90" height="66" rx="12"/></clipPath><g clip-path="url(#rim-clip)">${flag}</g><rect x="3" y="3" width="90" height="66" rx="12" fill="none" stroke="${ink}" stroke-width="5"/></svg>`
  writeFileSync(join(content, 'flags', name + '.png'), new Resvg(picture).render().asPng())
}

mkdirSync(join(content, 'flags'), { recursive: true })
const countries = JSON.parse(readFileSync(join(source, 'country.json'))).filter(c => c.iso || c.code === 'xk')
for (const c of countries) draw(plain(c.name), readFileSync(join(source, c.flag_4x3), 'utf8'))
draw('International', globe)
// The same plain names are the file names above, so each line here leads to its picture.
writeFileSync(join(content, 'texts/CountryNamesToCodes.txt'), countries.map(c => `${plain(c.name)};${c.code.toUpperCase()}`).join('\n') + '\n')
writeFileSync(join(content, 'flags/LICENSE.txt'), readFileSync(join(source, 'LICENSE')))
