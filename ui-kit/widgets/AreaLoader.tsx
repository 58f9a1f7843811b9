import { useTheme } from '../theme';
import { type ILoaderProps, Loader } from './Loader';

/** A busy indicator over its owner's area, whose content shines through: it is about to be replaced. */
export function AreaLoader(props: ILoaderProps) {
  const { Colors } = useTheme();
  return <Loader fullSize={false} backdropColor={`${Colors.DefaultBackground}B0`} {...props} />;
}
