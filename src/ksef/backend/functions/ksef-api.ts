/*
 * Maps each action name that a request to ksef-api can carry to the function that answers it; the
 * functions are grouped by subject in the actions folder. Two pairs of names share one function,
 * so a change to receiptOf or documentOf is felt under both names of its pair.
 */
import { serverActions } from '#backend/functions/serverFunction'
import { keepCertificate, testConnection } from '../actions/credentials'
import { findMissing, importOwn } from '../actions/own'
import { createExpense, fetchInvoices, lookUpMapping, readDocument, saveMapping } from '../actions/purchases'
import { checkStatus, documentOf, receiptOf, sendInvoice, sendInvoices } from '../actions/sales'

export default serverActions<'ksef-api'>({
  send_invoice: sendInvoice,
  send_invoices_batch: sendInvoices,
  check_invoice_status: checkStatus,
  get_upo: receiptOf,
  // the screens draw it
  get_upo_pdf: receiptOf,
  get_invoice_xml: documentOf,
  download_invoice_xml: documentOf,
  fetch_invoices: fetchInvoices,
  fetch_own_invoices: findMissing,
  import_own_invoice: importOwn,
  get_invoice: readDocument,
  lookup_contractor_mapping: lookUpMapping,
  create_expense_from_ksef: createExpense,
  upsert_contractor_mapping: saveMapping,
  upload_xades_certificate: keepCertificate,
  test_connection: testConnection,
})
