namespace Highmarch.Client;

/// <summary>Where an element lies across its frame. What fills is also as wide.</summary>
public enum FillHorizon { Fill, DockLeft, DockRight, Center }

/// <summary>How an element fills its cell from top to bottom.</summary>
public enum FillVertical { Fill, DockTop, DockBottom, Center }

/// <summary>What of its own size an element keeps; with <see cref="LockRadio"/>, the ratio of its sides.</summary>
public enum LockType { None, LockHeight, LockWidth, LockSize, LockRadio }
