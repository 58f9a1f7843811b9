import type { ReactElement, Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage, PagedResult } from '#/data/records';
import { List, type ListRef } from '#/ui-kit/base';

/** The props that all lists of messages share. */
export interface MessageListProps {
  messages?: readonly Commessage[] | null;
  /** The last page that was loaded. */
  pageInfo?: PagedResult<Commessage> | null;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Scrolls with the messages. */
  header?: ReactElement;
  onRefresh?: () => Promise<unknown>;
  ref?: Ref<ListRef<Commessage>>;
}

interface RenderProps {
  renderMessage: (message: Commessage) => ReactElement | null;
  renderPlaceholder: (index: number) => ReactElement;
  empty: ReactElement;
  /** False inside another scroll view. */
  scrollEnabled?: boolean;
}

const keyOf = ({ CommessageId }: Commessage) => CommessageId;
const placeholders = [0, 1, 2, 3, 4, 5];

export function MessageList(props: MessageListProps & RenderProps) {
  const { messages, pageInfo, isLoading = false, renderPlaceholder } = props;
  return (
    <View style={[props.scrollEnabled !== false && styles.fill, props.containerStyle]}>
      <List
        ref={props.ref}
        items={messages}
        page={pageInfo}
        keyExtractor={keyOf}
        renderItem={({ item }) => props.renderMessage(item)}
        isLoading={isLoading}
        loading={
          <View style={props.contentStyle}>
            {placeholders.map((index) => (
              <View key={index}>{renderPlaceholder(index)}</View>
            ))}
          </View>
        }
        empty={props.empty}
        header={props.header}
        onRefresh={props.onRefresh}
        scrollEnabled={props.scrollEnabled}
        contentStyle={props.contentStyle}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
