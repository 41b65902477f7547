export interface KsefSubject {
  nip: string
  /** a foreign buyer's number, with its country in the Union: "DE123456789" */
  vatId: string
  brakId: string
  name: string
  country: string
  addressLine1: string
  addressLine2: string
  clientNumber: string
  jst: string
  gv: string
  rola: string
}

export interface RateSum {
  rate: string
  amount: number
}

export interface KsefLineItem {
  lineNumber: number
  description: string
  unit: string
  quantity: number
  unitPriceNet: number
  /** what the line is cheaper than its units, net */
  discount: number
  lineNetAmount: number
  /** null where the document leaves it to be reckoned */
  lineGrossAmount: number | null
  /** as written: "23", "zw", "0 KR"; "marża" where only the margin is taxed */
  vatRate: string
  /** how the line stood before a correction; it takes nothing away by itself */
  isBefore: boolean
}

interface Settled {
  amount: number
  reason: string
}

/** One document of KSeF as a plain record. What it does not say is an empty text or nothing. */
export interface ParsedKsefInvoice {
  header: { kodSystemowy: string; wersjaSchemy: string; variant: string; creationDate: string; systemInfo: string }
  seller: KsefSubject
  buyer: KsefSubject
  thirdParties: KsefSubject[]
  invoice: {
    currency: string
    /** złoty for one unit of the currency; 1 for złoty, null where the document does not say it */
    exchangeRate: number | null
    invoiceDate: string
    placeOfIssue: string
    invoiceNumber: string
    saleDate: string
    periodFrom: string
    periodTo: string
    invoiceType: string
    netAmounts: RateSum[]
    vatAmounts: RateSum[]
    grossTotal: number
    /** what the buyer is asked for: 0 for an invoice that its advance has settled */
    amountDue: number
    /** the invoices that a correction corrects */
    corrected: { number: string; ksefNumber: string; date: string }[]
    correctionReason: string
    /** the advance invoices that a final one takes off, by KSeF number or their own */
    advances: string[]
  }
  lineItems: KsefLineItem[]
  settlement?: {
    charges: Settled[]
    deductions: Settled[]
    totalCharges: number
    totalDeductions: number
    amountToPay: number
    /** the buyer has paid too much */
    amountToSettle: number
  }
  additionalDescriptions: { key: string; value: string }[]
  payment: {
    zaplacono: string
    dataZaplaty: string
    /** what was paid of it, where that came in parts */
    parts: { amount: number; date: string }[]
    deadline: string
    form: string
    bankAccount: string
    bankName: string
    swift: string
    rachunekWlasnyBanku: string
    description: string
  }
  adnotacje: {
    p16: string
    p17: string
    p18: string
    p18a: string
    p19: string
    p19n: string
    /** the law that exempts */
    exemptionBasis: string
    p22: string
    p22n: string
    p23: string
    pMarzy: string
    pMarzyN: string
    /** what is sold with a margin, as the law names it */
    marginKind: string
  }
  footer: { pelnaNazwa: string; krs: string; regon: string; bdo: string }
}
