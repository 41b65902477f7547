/** What the provider takes, in the order in which it is signed. */
const rules: Record<string, RegExp> = {
  ServiceID: /^\d{1,10}$/,
  OrderID: /^[\w-]{1,32}$/,
  Amount: /^\d{1,14}\.\d{2}$/,
  Description: /^[A-Za-z0-9.:\-, ]{1,79}$/,
  GatewayID: /^\d{1,5}$/,
  Currency: /^[A-Z]{3}$/,
  CustomerEmail: /^[^@\s]+@[^@\s]+$/,
  ValidityTime: /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/,
  ReturnURL: /^https?:\/\//,
}
const needed = ['ServiceID', 'OrderID', 'Amount']

const hereNow = () => new Date().toLocaleString('sv-SE', { timeZone: 'Europe/Warsaw' })

/** Whether the provider begins a payment by this form; anything else ends on an error page, without a way back. */
export function isTaken(form: Record<string, string>): boolean {
  const names = Object.keys(form)
  const inOrder = Object.keys(rules).filter((name) => name in form)
  return (
    needed.every((name) => name in form) &&
    names.join() === inOrder.join() &&
    names.every((name) => rules[name]!.test(form[name]!)) &&
    (form.ValidityTime ?? '9') > hereNow()
  )
}
