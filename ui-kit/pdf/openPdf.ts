import type { PDFDocumentProxy } from 'pdfjs-dist';
import type { OpenFile } from './PdfPlace';

export interface OpenPdf extends OpenFile {
  document: PDFDocumentProxy;
}

/** Fetches a document and reads it within the page: no other service sees it, and nothing of it is kept. */
export async function openPdf(address: string, headers: Record<string, string> | undefined): Promise<OpenPdf> {
  const [answer, { getDocument }, worker] = await Promise.all([
    fetch(address, { headers, cache: 'no-store', credentials: 'omit' }),
    // The usual build draws nothing in browsers that are a year old.
    import('pdfjs-dist/legacy/build/pdf.min.mjs'),
    // Without it there the reader would look for a script of its own on the server.
    import('pdfjs-dist/legacy/build/pdf.worker.min.mjs'),
  ]);
  if (!answer.ok) throw new Error(`The document could not be fetched: ${answer.status}`);
  Object.assign(globalThis, { pdfjsWorker: worker });
  const reading = getDocument({ data: await answer.arrayBuffer(), verbosity: 0 });
  return { document: await reading.promise, close: () => void reading.destroy() };
}
