namespace Highmarch.Engine;

/// <summary>A row of a player's table: the clip for certain numbers. A number left out fits any.</summary>
public sealed class ClipState
{
    public string Clip { get; set; } = "";
    public int? State { get; set; }
    public int? Action { get; set; }
    public int? Parameter { get; set; }

    internal bool Fits(int state, int action, int parameter) =>
        (State ?? state) == state && (Action ?? action) == action && (Parameter ?? parameter) == parameter;
}
