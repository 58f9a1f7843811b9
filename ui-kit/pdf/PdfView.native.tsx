import { File, Paths } from 'expo-file-system';
import PdfRendererView from 'react-native-pdf-renderer';
import { PdfContainer, type PdfViewProps, usePdf } from './PdfContainer';

/** Downloads a document, and deletes it when it is closed: the next user may have no access to it. */
async function openPdf(address: string, headers: Record<string, string> | undefined) {
  const place = new File(Paths.cache, `${Date.now()}.pdf`);
  // The system may already have deleted the file to free space.
  const remove = () => void (place.exists && place.delete());
  try {
    await File.downloadFileAsync(address, place, { headers });
  } catch (error) {
    // Android keeps an incomplete file.
    remove();
    throw error;
  }
  return { uri: place.uri, close: remove };
}

/** A PDF document from the server. */
export function PdfView(props: PdfViewProps) {
  const { file, onError, place } = usePdf(props.address, openPdf);
  return (
    <PdfContainer {...place}>
      {file && <PdfRendererView source={file.uri} onError={onError} style={{ flex: 1 }} />}
    </PdfContainer>
  );
}
