/*
 * Starts printers from `./index` on free local ports, speaks to them over real TCP sockets and
 * compares what comes back, byte for byte where the protocol asks for it. Most tests hand a list
 * of messages to `talk`, which sends one at a time; the Novitus test holds its own socket, because
 * its orders get no answer. Printers that are started go into `open`, and the hook after each test
 * closes them. Checksums and the picture are tested without a socket.
 */
import { once } from 'node:events'
import { connect } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { afterEach, expect, it } from 'vitest'
import { reflectedChecksum, xmodemChecksum } from './checksum'
import { asPicture, elzab, type Model, novitus, posnet, Printer } from './index'

/**
 * A printer is put here before it listens, so a test that fails halfway still gets it closed.
 * `splice(0)` empties the list, and the next test starts with none.
 */
const open: Printer[] = []
afterEach(() => Promise.all(open.splice(0).map((printer) => printer.close())))

/** What a printer answers to each of these, one after the other. */
async function talk(model: Model, says: (string | Buffer)[]): Promise<string[]> {
  // A fresh printer for each call: no receipt or name is carried over from another test.
  const printer = new Printer(model)
  open.push(printer)
  const socket = connect(await printer.listen(0), '127.0.0.1')
  const answers: string[] = []
  for (const said of says) {
    socket.write(said)
    // Waits for the answer before the next message goes out, which keeps answers and messages at
    // the same index. A message that is not answered stops the loop here until the test times out.
    const [answer] = (await once(socket, 'data')) as [Buffer]
    answers.push(answer.toString('latin1'))
  }
  socket.destroy()
  return answers
}

/**
 * The sum covers the text alone, neither the start byte nor the `#`.
 */
const frame = (text: string) => `\x02${text}#${xmodemChecksum(Buffer.from(text))}\x03`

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
  // In the first frame a tab is slipped in after the sum was made, so the sum no longer fits; the
  // second lacks its closing tab. Both get the bare byte 15 hex.
  const answers = await talk(posnet, [
    frame('scomm\t').replace('#', '\t#'),
    frame('scomm'),
    frame('trend\tto100\tfp100\t'),
    frame('trinit\tbm0\t'),
    frame('trinit\tbm0\t'),
    line('naSok\tvt7\tpr100\til1.000\twa100'),
    line('naSok\tvt0\tpr1,00\til1.000\twa100'),
    line('na???\tpr100\tvt0\til1.000\twa100'),
    line('naSok\tvt0\tpr99\til0.500\twa49'),
    line('naSok\tvt0\tpr99\til0.500\twa50'),
    frame('trpayment\tty0\twa50\t'),
    frame('trend\tto49\tfp50\t'),
    frame('trend\tto50\tfp50\t'),
    frame('scnt\t'),
  ])
  // Keeps what stands before the `#`, so the expected texts need no sums. `trim` removes the last
  // tab but not the byte 15 hex, which is no white space.
  const told = answers.map((answer) => answer.split('#')[0]!.replace('\x02', '').trim().replaceAll('\t', ' '))
  expect(told).toEqual([
    '\x15',
    '\x15',
    'trend ?2005',
    'trinit',
    'trinit ?2038',
    'ERR ?3 cmtrline fdvt',
    'ERR ?3 cmtrline fdpr',
    'trline ?2104',
    'trline ?2801',
    'trline',
    'trpayment',
    'trend ?2805',
    'trend',
    'scnt bt1 bn1 bc0 fn0 rd0',
  ])
})

it('Elzab knows its frame byte by byte', async () => {
  // The two messages differ in one byte, 52 against 53, and end alike, so the second must be
  // refused.
  const status = Buffer.from('02311c5953523441313703', 'hex')
  const damaged = Buffer.from('02311c5953533441313703', 'hex')
  const [sound, refused] = await talk(elzab, [status, damaged])
  expect(sound).toContain('\x021\x1dSA\x1cYSR\x1dJ0')
  expect(refused).toContain('\x021\x1dSC\x1c')
})

it('a name may fall in rate, but never rises again', async () => {
  const sell = (rate: number) => [
    frame('trinit\tbm0\t'),
    frame(`trline\tnaDostawa\tvt${rate}\tpr100\til1.000\twa100\t`),
    frame('trpayment\tty0\twa100\t'),
    frame('trend\tto100\tfp100\t'),
  ]
  const answers = await talk(posnet, [1, 0, 1, 0].flatMap(sell))
  // Four receipts of four messages give answers 0 to 15. Number 13 is 3 × 4 + 1, the sale line of
  // the fourth receipt: the return from rate 1 to rate 0 passes once, at 5, and is refused the
  // second time.
  expect(answers.map((answer) => answer.split('\t')[1]!.startsWith('?')).indexOf(true)).toBe(13)
  expect(answers[13]).toContain('?2106')
})

it('Novitus says nothing of its orders, and waits for a key after an error unless it is to be silent', async () => {
  const printer = new Printer(novitus)
  open.push(printer)
  const socket = connect(await printer.listen(0), '127.0.0.1')
  const heard: string[] = []
  const say = async (body: string) => {
    socket.write(`<packet>${body}</packet>`)
    await wait(50)
  }
  const lastError = async () => {
    // Not awaited: the 50 ms inside `say` would pass before anybody listened, and the answer would
    // be missed.
    void say('<error action="get" value=""/>')
    const [answer] = (await once(socket, 'data')) as [Buffer]
    heard.push(/value="(\d+)"/.exec(answer.toString())![1]!)
  }
  const receipt = (total: string) =>
    '<receipt action="begin" mode="online"/><item name="Sok" quantity="1" ptu="B" price="5.00" action="sale"/>' +
    `<payment type="cash" action="add" value="10.00"/><receipt action="close" total="${total}"/>`
  await say('<error action="set" value="silent"/>')
  // Without a listener, an error on this socket would be thrown and end the run.
  socket.on('error', () => undefined)
  const orders = [receipt('10.00'), '<receipt action="cancel"/>', receipt('5.00'), '<paragon/>', ' '.repeat(5000)]
  for (const body of orders) {
    await say(body)
    await lastError()
  }
  // In order: a total of 10.00 over one item of 5.00 gives 27, the cancel and the right receipt
  // give 0, the unknown element 4, and 5000 spaces 1026. Only the right receipt is counted below.
  expect(heard).toEqual(['27', '0', '0', '4', '1026'])
  expect(printer.unit.counters.receipts).toBe(1)
  printer.restart()
  const again = connect(await printer.listen(0), '127.0.0.1')
  again.write('<packet><paragon/></packet>')
  await wait(50)
  again.write('<packet><enq/></packet>')
  // `wait` ends with undefined and `once` with an array, so undefined means that nothing was heard
  // for 100 ms.
  expect(await Promise.race([once(again, 'data'), wait(100)])).toBeUndefined()
  again.destroy()
})

it('the picture shows a text and runs none of it', () => {
  const picture = asPicture({ columns: 40, lines: [{ text: '<script>Żur & co</script>', wide: true }] })
  expect(picture).toContain('&#60;script&#62;Żur\u00a0&#38;\u00a0co&#60;/script&#62;')
})
