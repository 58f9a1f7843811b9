import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage, PagedResult } from '#/data/records';
import { List } from '#/ui-kit/base';
import { type ILoaderProps, Loader } from '#/ui-kit/widgets/Loader';

/** What every list of messages takes from the store and its page. */
export interface MessageListProps {
  messages?: readonly Commessage[] | null;
  /** The page that arrived last. */
  pageInfo?: PagedResult<Commessage> | null;
  isLoading?: boolean;
  loader?: ILoaderProps;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Scrolls with the messages, above them. */
  header?: ReactElement;
  onRefresh?: () => void;
}

interface Drawing {
  drawMessage: (message: Commessage) => ReactElement | null;
  /** Drawn in the place of a message that is still to come. */
  drawPlaceholder: (index: number) => ReactElement;
  empty: ReactElement;
  onNextPage?: (pageNumber: number) => void;
  /** For a short list inside something that scrolls already. */
  scrollEnabled?: boolean;
}

const keyOf = ({ CommessageId }: Commessage) => CommessageId;
const placeholders = [0, 1, 2, 3, 4, 5];

/** Messages page by page: placeholders before the first ones, and later loads over those that are there. */
export function MessageList(props: MessageListProps & Drawing) {
  const { messages, pageInfo, isLoading = false, drawPlaceholder, onNextPage } = props;
  const loadNext = () => {
    if (!isLoading && pageInfo?.HasNext) onNextPage?.(Number(pageInfo.PageNumber) + 1);
  };
  return (
    <View style={[props.scrollEnabled !== false && styles.fill, props.containerStyle]}>
      <List
        items={messages}
        keyOf={keyOf}
        drawItem={props.drawMessage}
        isLoading={isLoading}
        loading={
          <View style={props.contentStyle}>
            {placeholders.map((index) => (
              <View key={index}>{drawPlaceholder(index)}</View>
            ))}
          </View>
        }
        empty={props.empty}
        header={props.header}
        onRefresh={props.onRefresh}
        onEndReached={onNextPage && loadNext}
        scrollEnabled={props.scrollEnabled}
        contentStyle={props.contentStyle}
      />
      {!!pageInfo && <Loader {...props.loader} isLoading={isLoading} />}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
