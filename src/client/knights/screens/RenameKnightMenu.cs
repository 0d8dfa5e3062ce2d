/*
 * Runs one form for two kinds of renaming, told apart by what OnPush gets: a GearPiece sets type
 * to "equip" and brings a callback, anything else is read as a knight's id. OnSubmit checks the
 * length and sends the request that fits the type. Renamed or RenamedGear then takes the reply,
 * stores the name on the client and closes the menu. A refusal goes to KnightViews.ShowRefusal,
 * which leaves the form open.
 */
namespace Highmarch.Client;

/// <summary>Gives a knight, or a piece of gear, another name. No name brings back the old one.</summary>
public sealed class RenameKnightMenu : PopMenu
{
    private const string OfGear = "equip";

    public Button btnSubmit = null!, btnCancel = null!;
    public Label line = null!, description = null!, limit = null!, hint = null!;
    public InputText txtField = null!;
    /// <summary>
    /// The knight's id, or that of the piece of gear when type is OfGear.
    /// </summary>
    public int kid;

    private string type = "";
    private Action<string, bool>? action;

    private static int LongestName => GameMain.Instance.MaxPlayerNameCharactor;

    public override void Init()
    {
        base.Init();
        txtField.maxChar = LongestName;
        FormFields.Init(btnSubmit, txtField);
        txtField.handleTextClicked = OnClickTextField;
        line.setBackground("between line", TextureType.DECORATION);
        limit.txt = Datas.getArStringWithParams("RenameKnight.CharactorLimit", LongestName);
        (btnSubmit.txt, btnSubmit.OnClick) = (Datas.getArString("Common.Submit"), OnSubmit);
        (btnCancel.txt, btnCancel.OnClick) = (Datas.getArString("Common.Cancel"), OnCancel);
    }

    /// <summary>A piece of gear that gets another name.</summary>
    /// <param name="Renamed">Takes the new name, and whether the player gave it.</param>
    public sealed record GearPiece(int Id, string Name, Action<string, bool> Renamed);

    /// <param name="param">A knight, or a <see cref="GearPiece"/>.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var piece = param as GearPiece;
        (kid, type, action) = (piece?.Id ?? _Global.INT32(param), piece == null ? "" : OfGear, piece?.Renamed);
        // GivenName reads kid, so the fields above must be set before this. Gear starts with the
        // name that its caller passes.
        var (name, about, how, current) = piece != null
            ? ("Gear.rename_title", "Gear.rename_desc2", "Gear.rename_desc1", piece.Name)
            : ("RenameKnight.Title", "RenameKnight.Description", "RenameKnight.Changename", GivenName());
        title?.txt = Datas.getArString(name);
        description.txt = Datas.getArString(about);
        hint.txt = Datas.getArString(how);
        txtField.txt = txtField.LastStr = current;
    }

    /// <summary>The name that the player has given the knight; "" when he bears his own.</summary>
    private string GivenName() => General.Instance.getKnightName(kid) is var name && name != General.Instance.getKnightShowNameById(kid) ? name : "";

    public void OnSubmit()
    {
        var name = txtField.txt;
        // A name of exactly LongestName characters still passes, and so does an empty one, which
        // asks for the old name back.
        if (name.Length > LongestName) ErrorMgr.Instance.PushError("", Datas.getArString("Error.NameNotAllowed"));
        else if (type == OfGear) VeskNet.renameEquip(kid, name, RenamedGear(kid, action), told => KnightViews.ShowRefusal(told));
        else VeskNet.renameKnightName(name, kid, Renamed, told => KnightViews.ShowRefusal(told));
    }

    private void Renamed(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        var (id, name) = (_Global.INT32(reply["knightId"]), _Global.GetString(reply["newKnightRemark"]));
        // Id and name come from the reply, not from the form. For "" the knight's own name is
        // stored, so GivenName later finds the two equal and returns "".
        General.Instance.setKnightName(id, name == "" ? General.Instance.getKnightShowNameById(id) : name);
        // Comes after setKnightName, so that screens told of the change read the new name.
        KnightViews.Refresh(id);
        Leave();
    }

    /// <summary>
    /// Takes id and callback as they are at submission, since a later OnPush may change the fields
    /// before the reply comes.
    /// </summary>
    private OkFunc RenamedGear(int id, Action<string, bool>? tell) => reply =>
    {
        if (_Global.GetBoolean(reply["ok"]) && GearManager.Instance.GearWeaponry.GetArm(id) is { } arm)
        {
            var name = _Global.GetString(reply["newRemark"]);
            // Gear without a given name holds null, not "". For a reply of "" the callback gets
            // the name of the gear's kind and false; for "Fang" it gets "Fang" and true.
            arm.RemarkName = name == "" ? null : name;
            arm.SynSeed();
            tell?.Invoke(name == "" ? Datas.getArString("gearName.g" + _Global.GetString(arm.GDSID)) : name, name != "");
        }
        Leave();
    };

    public void OnCancel() => Leave();

    private static void Leave() => MenuMgr.Instance.PopMenu(nameof(RenameKnightMenu));

    /// <summary>
    /// A tap empties the field, the current name included, so submitting without typing sends "".
    /// </summary>
    public void OnClickTextField()
    {
        txtField.txt = txtField.LastStr = "";
        txtField.clearKeyboardTxt();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Closes the input only if it belongs to this field, so that another field's input stays
        // open.
        if (InputText.GetActiveTarget() == txtField) InputText.closeActiveInput();
    }

    public override void DrawItem()
    {
        btnSubmit.Draw();
        btnCancel.Draw();
        line.Draw();
        description.Draw();
        limit.Draw();
        hint.Draw();
        txtField.Draw();
    }
}
