namespace Highmarch.Client;

/// <summary>A place on a screen, without behaviour.</summary>
public class StaticList : UIObject;
