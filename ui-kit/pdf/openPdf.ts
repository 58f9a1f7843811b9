import type { PDFDocumentProxy } from 'pdfjs-dist';
import type { OpenFile } from './PdfContainer';

export interface OpenPdf extends OpenFile {
  document: PDFDocumentProxy;
}

/** Downloads a document and reads it in the browser. Nothing is cached or sent to other services. */
export async function openPdf(address: string, headers: Record<string, string> | undefined): Promise<OpenPdf> {
  const [response, { getDocument }, worker] = await Promise.all([
    fetch(address, { headers, cache: 'no-store', credentials: 'omit' }),
    // The default build renders nothing in browsers that are a year old.
    import('pdfjs-dist/legacy/build/pdf.min.mjs'),
    // Without this module, PDF.js would request a worker script from the server.
    import('pdfjs-dist/legacy/build/pdf.worker.min.mjs'),
  ]);
  if (!response.ok) throw new Error(`Could not download the document: HTTP ${response.status}`);
  Object.assign(globalThis, { pdfjsWorker: worker });
  const reading = getDocument({ data: await response.arrayBuffer(), verbosity: 0 });
  return { document: await reading.promise, close: () => void reading.destroy() };
}
