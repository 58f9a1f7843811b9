import { File, Paths } from 'expo-file-system';
import PdfRendererView from 'react-native-pdf-renderer';
import { PdfPlace, type PdfViewProps, usePdf } from './PdfPlace';

/** Fetches a document. The phone keeps it for as long as it is shown: the next person may have no right to it. */
async function openPdf(address: string, headers: Record<string, string> | undefined) {
  const place = new File(Paths.cache, `${Date.now()}.pdf`);
  // The system may have made room there itself.
  const close = () => void (place.exists && place.delete());
  try {
    await File.downloadFileAsync(address, place, { headers });
  } catch (error) {
    // Android leaves what has come of it.
    close();
    throw error;
  }
  return { uri: place.uri, close };
}

/** A document from the server, page below page. */
export function PdfView(props: PdfViewProps) {
  const { file, onError, place } = usePdf(props.address, openPdf);
  return (
    <PdfPlace {...place}>
      {file && <PdfRendererView source={file.uri} onError={onError} style={{ flex: 1 }} />}
    </PdfPlace>
  );
}
