/** Why an invoice cannot become a document, and what to do about it. */
export class DocumentProblem extends Error {}

export const stop = (message: string): never => {
  throw new DocumentProblem(message)
}
