import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PDFDocumentProxy } from 'pdfjs-dist';
import { useScreenSize } from '#/platform/screen';
import { t, useLanguage } from '../texts';
import { LoadFailure } from '../widgets/LoadFailure';
import { openPdf } from './openPdf';
import { PdfContainer, type PdfViewProps, usePdf } from './PdfContainer';

const margin = 8;

/** A PDF document from the server. */
export function PdfView(props: PdfViewProps) {
  const { file, place } = usePdf(props.address, openPdf);
  return (
    <PdfContainer {...place}>
      {file && (
        <ScrollView contentContainerStyle={styles.pages}>
          {Array.from({ length: file.document.numPages }, (_, index) => (
            <Page key={index} document={file.document} number={index + 1} />
          ))}
        </ScrollView>
      )}
    </PdfContainer>
  );
}

/** Renders a page when it is almost visible. With all pages of a long document, a phone would run out of memory. */
function Page({ document, number }: { document: PDFDocumentProxy; number: number }) {
  const { width: screen } = useScreenSize();
  const width = screen - 2 * margin;
  useLanguage();
  const canvas = useRef<HTMLCanvasElement>(null);
  const [height, setHeight] = useState(width * Math.SQRT2);
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => {
    if (hasFailed) return;
    let isWanted = true;
    let cancel = () => {};
    const draw = async () => {
      const page = await document.getPage(number);
      const scale = width / page.getViewport({ scale: 1 }).width;
      const viewport = page.getViewport({ scale: scale * window.devicePixelRatio });
      if (!canvas.current) return;
      setHeight(viewport.height / window.devicePixelRatio);
      Object.assign(canvas.current, { width: viewport.width, height: viewport.height });
      const task = page.render({ canvas: canvas.current, viewport });
      cancel = () => task.cancel();
      await task.promise;
      canvas.current?.setAttribute('data-drawn', 'true');
    };
    const watcher = new IntersectionObserver(
      ([entry]) => {
        if (!entry?.isIntersecting) return;
        watcher.disconnect();
        draw().catch((error: unknown) => {
          if (!isWanted) return;
          console.warn(`Could not render page ${number}`, error);
          setFailed(true);
        });
      },
      { rootMargin: '100% 0%' },
    );
    if (canvas.current) watcher.observe(canvas.current);
    return () => {
      isWanted = false;
      watcher.disconnect();
      cancel();
    };
  }, [document, number, width, hasFailed]);

  return (
    <View style={[styles.page, { width, height }]}>
      {hasFailed ? (
        <LoadFailure onRetry={() => setFailed(false)} />
      ) : (
        <canvas
          ref={canvas}
          role="img"
          aria-label={`${t('document_page')} ${number}`}
          style={{ width: '100%', height: '100%' }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { padding: margin, gap: margin },
  page: { backgroundColor: '#FFFFFF' },
});
