/*
 * Looks up a kind of troops by ID and shows its type picture, a star and, on demand, its name. The
 * order of calls matters: rect, then Init, then DrawName, then ID, because each step uses what the
 * one before has set. Setting ID fills the pictures and texts and then runs AutoLayout, and Draw
 * paints nothing until IsValid holds.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Whom a skill helps: a kind of troops with its tier, or all of them.</summary>
public class TargetLabel : UIObject
{
    private const int Tier = 7, Kind = 11;

    public Label starLabel = null!, targetLabel = null!, backLabel = null!;

    /// <summary>
    /// Copies made here and owned by this label; DestroyResource pops them over.
    /// </summary>
    private readonly List<UIObject> created = [];
    private RectF[] stars = [];
    private Label? lname;
    private int id;
    private bool drawName, isValid;

    /// <summary>Whether it has been told which troops to show, and the table knows them.</summary>
    public bool IsValid => visible && id > 0 && isValid;

    public override void Init()
    {
        base.Init();
        starLabel.setBackground("icon_quest_recommend", TextureType.ICON);
        GearManager.Instance.SetImage(backLabel, "Arms_ground");
        SetRect();
        (isValid, drawName, id, stars) = (false, false, 0, []);
    }

    protected virtual void SetRect() => backLabel.rect = new(0, 0, rect.Width, rect.Height);

    /// <summary>Whether the troops' name stands beside their picture.</summary>
    [Live]
    public bool DrawName
    {
        set
        {
            drawName = value;
            // An earlier copy leaves the list before it is popped over, or DestroyResource would
            // do so a second time.
            if (lname != null)
            {
                created.Remove(lname);
                lname.OnPopOver();
            }
            // The new label starts without text, even if there was a name before, so ID has to be
            // set afterwards for a name to appear. Being a copy of the star, it must also lose the
            // background.
            lname = Copies.Of(starLabel);
            lname.Background = null;
            lname.mystyle.Normal.TextColor = Color.White;
            lname.txt = "";
            created.Add(lname);
        }
    }

    [Live]
    public int ID
    {
        set
        {
            // OnIDChanged sets isValid, and AutoLayout does nothing unless both that and the new
            // id are in place, so it comes last.
            OnIDChanged(value);
            id = value;
            AutoLayout();
        }
    }

    /// <summary>Shows those troops with their name; "all troops" is a word without a picture.</summary>
    public void Tell(int troop)
    {
        DrawName = true;
        ID = troop;
        backLabel.SetVisible(troop != GearSums.All);
    }

    private void OnIDChanged(int troop)
    {
        var table = GameMain.GdsManager.GetGds<GDS_Troop>();
        SetType(table?.GetAttributeFromAttrType("u", troop, Kind) ?? 0, troop);
        SetLevel(table?.GetAttributeFromAttrType("u", troop, Tier) ?? 0, troop);
        if (troop is not (0 or GearSums.All) && drawName) lname?.txt = Datas.getArString("unitName.u" + _Global.GetString(troop));
        // Set even when the table gives nothing and the zero fallbacks were used. An ID of 0 still
        // shows nothing, through the id > 0 test in IsValid.
        isValid = true;
    }

    private void SetType(int type, int troop)
    {
        if (troop != 0) targetLabel.ShowIcon(troop == GearSums.All ? "" : "troop_type" + _Global.GetString(type));
    }

    private void SetLevel(int level, int troop)
    {
        if (troop == 0) return;
        if (troop == GearSums.All)
        {
            // The word for all troops is written in the star's label, so its picture has to go;
            // the branch below puts the picture back for a single kind.
            starLabel.Background = null;
            starLabel.txt = Datas.getArString("Gear.EffectAllTroops");
        }
        else if (level > 0)
        {
            stars = new RectF[level];
            starLabel.setBackground("icon_quest_recommend", TextureType.ICON);
            starLabel.txt = "";
        }
    }

    public void AutoLayout()
    {
        if (!IsValid) return;
        var (w, h) = (rect.Width, rect.Height);
        targetLabel.rect = new(0.727f * w, 0.131f * h, 0.243f * w, 0.737f * h);
        // With no level there is no place yet, but the next line needs one. Only the first place
        // is given a size here, and Draw skips those whose width is still 0.
        if (stars.Length == 0) stars = new RectF[1];
        stars[0] = new(0.318f * w, 0.289f * h, 0.13f * w, 0.421f * h);
        if (id == GearSums.All)
        {
            // The word fills the whole label. Turning drawName off keeps the group at its normal
            // width and the name undrawn, so DrawName must be set again before a later ID can show
            // one.
            stars[0] = new(0, 0, w, h);
            (starLabel.mystyle.Alignment, drawName) = (Align.MiddleCenter, false);
        }
        else if (drawName && lname != null)
        {
            lname.rect = new(w + 5, 0, 2 * w, h);
            lname.mystyle.Alignment = Align.MiddleLeft;
        }
    }

    public override void Draw()
    {
        if (!IsValid) return;
        // The name starts 5 beyond the right edge, so the group has to reach past the label: for a
        // width of 115 it is 345 wide and the name begins at 120.
        Gui.Current.BeginGroup(drawName ? rect with { Width = rect.Width * 3 } : rect);
        backLabel.Draw();
        foreach (var place in stars)
        {
            if (place.Width <= 0) continue;
            starLabel.rect = place;
            starLabel.Draw();
        }
        targetLabel.Draw();
        if (drawName) lname?.Draw();
        Gui.Current.EndGroup();
    }

    public void DestroyResource()
    {
        foreach (var it in created) it.OnPopOver();
        created.Clear();
        // Forgotten along with the list, so that the next DrawName does not pop over a label that
        // is already gone.
        lname = null;
    }

    public override void OnPopOver()
    {
        DestroyResource();
        TryDestroy(this);
    }
}
