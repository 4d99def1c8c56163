/*
 * Tells what StoreIapController is doing; its Restore refuses states declared before Initialized,
 * so order matters.
 */
namespace com.qorv.StoreIap;

public enum StoreIapState { UnInitialized, Initializing, Fetching, Initialized, Purchase, Restore }
