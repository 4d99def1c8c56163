namespace Tessaron.Define;

/// <summary>The sheets of texts.</summary>
public enum LocalizeSheet { Default, Define, Common, ErrorMessageList, ItemList, ItemDetailList, Battle, Tutorial, MainMenu }
