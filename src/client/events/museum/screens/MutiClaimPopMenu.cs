/*
 * Lets the player pick a count with a slider or by typing, and hands it to the caller. OnPush
 * takes the Argument, works out the highest count and prepares the field; OnClaim closes the menu
 * and passes the count to OkFunc.
 */
namespace Highmarch.Client;

/// <summary>How often something is exchanged at once.</summary>
public sealed class MutiClaimPopMenu : PopMenu
{
    /// <param name="Name">Of the offer.</param>
    /// <param name="Item">What is to be had.</param>
    /// <param name="Possible">How often the pieces suffice.</param>
    /// <param name="Claimed">How often it was had already, of how often in all.</param>
    /// <param name="OkFunc">Gets the chosen count.</param>
    public sealed record Argument(string Name, int Item, long Possible, int Claimed, int Limit, Action<int> OkFunc);


    public Label? line;
    public ItemPic itemPic = null!;
    public InputText input = null!;
    public Label itemName = null!, itemDesc = null!, min = null!, all = null!;
    public Slider slider = null!;
    public Button btnClaim = null!;

    private CountField? count;
    /// <summary>
    /// Null until an Argument is pushed and again after a claim, which makes a second click do
    /// nothing.
    /// </summary>
    private Argument? shown;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        count = new(slider, input) { Min = 1, MaxWritten = Limits.MostAtOnce };
        btnClaim.OnClick = OnClaim;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        shown = param as Argument;
        if (shown == null) return;
        // With 20 possible and 3 of 10 claimed, the smaller is 7, unless MostAtOnce is lower
        // still. Max keeps the range at 1 or more when nothing is left, and the cast to long keeps
        // the subtraction from overflowing.
        var most = Math.Max(1, Math.Min(Math.Min(shown.Possible, (long)shown.Limit - shown.Claimed), Limits.MostAtOnce));
        title?.txt = shown.Name;
        itemPic.SetId(shown.Item);
        (itemName.txt, itemDesc.txt) = (MyItems.GetRowName(shown.Item), Datas.getArString("itemDesc.i" + Text(shown.Item)));
        (min.txt, all.txt) = ("1", Text(most));
        btnClaim.txt = $"({shown.Claimed}/{shown.Limit}) {Datas.getArString("fortuna_gamble.win_claimButton")}";
        count!.Show(most, 1);
    }

    private void OnClaim()
    {
        if (shown is not { } asked) return;
        // Typing is ended before Value is read below.
        count!.EndWriting();
        // Cleared before the callback runs; asked still holds the argument for it.
        shown = null;
        MenuMgr.Instance.PopMenu(menuName);
        asked.OkFunc((int)count.Value);
    }

    public override void Update() => slider.Update();

    public override void DrawItem()
    {
        line?.Draw();
        itemPic.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[itemName, itemDesc, input, slider, min, all, btnClaim]) part.Draw();
    }
}
