import { useTheme } from '../theme';
import { type ILoaderProps, Loader } from './Loader';

/** A loader over the area of its parent. The old content stays visible below it. */
export function AreaLoader(props: ILoaderProps) {
  const { Colors } = useTheme();
  return <Loader fullSize={false} backdropColor={`${Colors.DefaultBackground}B0`} {...props} />;
}
