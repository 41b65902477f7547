/** What the assistant may know for this question. */
export const knowledgeFor = (_question: string): string => ''
