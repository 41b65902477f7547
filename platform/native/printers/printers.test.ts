import { once } from 'node:events'
import { connect } from 'node:net'
import { afterEach, expect, it } from 'vitest'
import { reflectedChecksum, xmodemChecksum } from './checksum'
import { asPicture, elzab, type Model, novitus, posnet, Printer } from './index'

const open: Printer[] = []
afterEach(() => Promise.all(open.splice(0).map((printer) => printer.close())))

/** What a printer answers to each of these, one after the other. */
async function talk(model: Model, says: (string | Buffer)[]): Promise<string[]> {
  const printer = new Printer(model)
  open.push(printer)
  const socket = connect(await printer.listen(0), '127.0.0.1')
  const answers: string[] = []
  for (const said of says) {
    socket.write(said)
    const [answer] = (await once(socket, 'data')) as [Buffer]
    answers.push(answer.toString('latin1'))
  }
  socket.destroy()
  return answers
}

const frame = (text: string) => `\x02${text}#${xmodemChecksum(Buffer.from(text))}\x03`
const packet = (body: string, start = 0xffff) =>
  `<pakiet>${body}</pakiet><crc>${reflectedChecksum(Buffer.from(`<pakiet>${body}</pakiet>`), start)}</crc>`

it('checksums are those that printers know', () => {
  const digits = Buffer.from('123456789')
  expect([xmodemChecksum(digits), reflectedChecksum(digits, 0xffff), reflectedChecksum(digits, 0)]).toEqual([
    '31C3',
    '4B37',
    'BB3D',
  ])
})

it('Posnet refuses what is wrong in a frame, a field or a sum, and names it', async () => {
  const line = (fields: string) => frame(`trline\t${fields}\t`)
  const answers = await talk(posnet, [
    frame('scomm\t').replace('#', '\t#'),
    frame('scomm'),
    frame('trend\tto100\tfp100\t'),
    frame('trinit\tbm0\t'),
    frame('trinit\tbm0\t'),
    line('naSok\tvt7\tpr100\til1.000\twa100'),
    line('naSok\tvt0\tpr1,00\til1.000\twa100'),
    line('naSok\tpr100\tvt0\til1.000\twa100'),
    line('naSok\tvt0\tpr99\til0.500\twa49'),
    line('naSok\tvt0\tpr99\til0.500\twa50'),
    frame('trpayment\tty0\twa50\t'),
    frame('trend\tto49\tfp50\t'),
    frame('trend\tto50\tfp50\t'),
  ])
  const told = answers.map((answer) => answer.split('#')[0]!.replace('\x02', '').trim().replaceAll('\t', ' '))
  expect(told).toEqual([
    '\x15',
    '\x15',
    'trend ?10',
    'trinit',
    'trinit ?2038',
    'ERR ?5 cmtrline fdvt',
    'ERR ?5 cmtrline fdpr',
    'ERR ?2 cmtrline fdvt',
    'ERR ?5 cmtrline fdwa',
    'trline',
    'trpayment',
    'ERR ?5 cmtrend fdto',
    'trend bn1 fnZBD 66660001',
  ])
})

it('Elzab knows its frame byte by byte', async () => {
  const status = Buffer.from('02311c5953523441313703', 'hex')
  const damaged = Buffer.from('02311c5953533441313703', 'hex')
  const [sound, refused] = await talk(elzab, [status, damaged])
  expect(sound).toContain('\x021\x1dSA\x1cYSR\x1dJ0')
  expect(refused).toContain('\x021\x1dSC\x1c')
})

it('Novitus refuses a packet that is damaged, no XML, or sums up wrongly', async () => {
  const receipt = (total: string) =>
    '<paragon tryb="online"><pozycja nazwa="Sok" ilosc="1.000" jednostka="szt." cena="5.00" stawka="B" nr="1" />' +
    `<platnosc typ="gotowka" wartosc="10.00" /><zakonczenie suma="${total}" /></paragon>`
  const answers = await talk(novitus, [
    packet('<polecenie nazwa="status" />', 0),
    packet('<polecenie nazwa="a"b" />'),
    packet(receipt('10.00')),
    packet(receipt('5.00')),
    packet('<paragon anuluj="tak" />'),
    packet(receipt('5.00')),
  ])
  expect(answers.map((answer) => /opis="([^"]*)|nrparagonu="\d+|potwierdzenie/.exec(answer)![0])).toEqual([
    'opis="B\u00c5\u0082\u00c4\u0099dna suma kontrolna',
    expect.stringContaining('XML'),
    expect.stringContaining('suma'),
    expect.stringContaining('transakcja'),
    'potwierdzenie',
    'nrparagonu="1',
  ])
})

it('the picture shows a text and runs none of it', () => {
  const picture = asPicture({ columns: 40, lines: [{ text: '<script>Żur & co</script>', wide: true }] })
  expect(picture).toContain('&#60;script&#62;Żur\u00a0&#38;\u00a0co&#60;/script&#62;')
})
