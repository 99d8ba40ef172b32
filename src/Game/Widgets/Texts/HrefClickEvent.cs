namespace Game.Widgets.Texts;

/// <summary>Tells the target of a clicked link.</summary>
public class HrefClickEvent : Signal<string>;
