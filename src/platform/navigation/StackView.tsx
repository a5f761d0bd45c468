import { createNativeStackNavigator } from '@react-navigation/native-stack';

/** The phone's own stack, with its transitions and its swipe back. */
export const StackView = createNativeStackNavigator();
