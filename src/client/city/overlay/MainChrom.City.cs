/*
 * Keeps the marks around the city's name and buttons up to date: attacks elsewhere, room for a new
 * city, the VIP rank and the state of the defense. InitMarks loads the pictures and gives the
 * labels their tiles, which the other methods then only rename, show or hide. The two blinking
 * marks add up the clock's steps in fields of their own, so their pace depends on being called
 * once a frame.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What the city's buttons warn of, and the marks beside its name.
public sealed partial class MainChrom
{
    private const string CityFlash = "city_background2";

    private ITexture? cityBackTex, vipOpenTex, vipTex;
    private float flashTime, flashTimeVip;
    private bool bHightlight;

    private void InitMarks()
    {
        var textures = TextureMgr.Instance;
        foreach (var label in (Label?[])[cityBack, citiesNoteBack])
        {
            label?.useTile = true;
            label?.tile = textures.IconSpt.GetTile(null);
        }
        cityBackTex = textures.LoadTexture(CityFlash, TextureType.BACKGROUND);
        vipOpenTex = textures.LoadTexture("VIP", TextureType.DECORATION);
        vipTex = textures.LoadTexture("chrome_crown", TextureType.DECORATION);
        ShowAttack();
    }

    /// <summary>Shows that another city of the player is attacked.</summary>
    private void ShowAttack()
    {
        var cities = CityQueue.instance;
        if (cities.NotifyAttack)
        {
            citiesNoteBack?.TileName = "Multi_city_icon";
            citiesNote?.setBackground("Warning", TextureType.DECORATION);
            if (citiesNoteBack != null && citiesNote?.Background is { } sign)
            {
                // The sign is drawn at half its size, in whole units, and centred on its back: a
                // picture 44 wide becomes 22, and on a back at 100 that is 60 wide it starts at
                // 100 + (60 - 22) * 0.5 = 119.
                var (back, half) = (citiesNoteBack.rect, new System.Numerics.Vector2((int)sign.Size.X / 2, (int)sign.Size.Y / 2));
                citiesNote.rect = new(back.X + (back.Width - half.X) * 0.5f, back.Y + (back.Height - half.Y) * 0.5f, half.X, half.Y);
            }
        }
        citiesNoteBack?.SetVisible(cities.NotifyAttack);
        citiesNote?.SetVisible(cities.NotifyAttack);
    }

    /// <summary>The city's button blinks while a new city could be founded.</summary>
    private void FlashCities()
    {
        // The time is added only while a new city is possible, because the first condition ends
        // the test. The picture changes after a second, so a full blink takes two.
        if (!CityQueue.instance.ReachNewCityLevel() || (flashTime += Stage.Current.Clock.Delta) < 1) return;
        (bHightlight, flashTime) = (!bHightlight, 0);
        cityBack?.TileName = bHightlight ? CityFlash : "";
    }

    public void UpdateVIPLevel()
    {
        if (m_vipLevel?.RealObj is not SimpleLabel level || m_vipBG?.RealObj is not SimpleLabel back) return;
        var open = GameMain.Instance.IsVipOpened();
        level.image = open ? vipOpenTex : vipTex;
        level.m_color = open ? Color.White : Asleep;
        if (!open)
        {
            level.txt = "";
            // The text was emptied without asking the record of shown values. Its entry must go
            // too, or the same rank would count as unchanged later and the label would stay empty.
            shown.Forget(level);
            back.SetVisible(false);
            return;
        }
        if (shown.Changes(level, _Global.INT64(GameMain.Instance.GetVipData()?["vipLevel"]), out var rank)) level.txt = Text(rank);
        back.SetVisible(Datas.Instance.GetVipLevelUpFlag1() == 1);
        // Runs from 0 to 2 and starts again: at 0.6 there is no background, at 1.4 there is one.
        if ((flashTimeVip += Stage.Current.Clock.Delta) >= 2) flashTimeVip = 0;
        back.mystyle.Normal.Background = flashTimeVip >= 1 ? cityBackTex : null;
    }

    /// <summary>Whether the troops hide, or some of them defend the castle.</summary>
    public void UpdateCityDefenseStatus()
    {
        if (cityDefenseStatusLabel == null || !GameMain.Instance.getSeed().HasChildren) return;
        var city = "city" + GameMain.Instance.getCurCityId();
        // An open gate comes first, so selective defense is asked for only when the gate is not
        // "1". With neither, the label is hidden.
        var sign = _Global.GetString(GameMain.Instance.getSeed().At("citystats", city, "gate")) == "1" ? "city_troops_unhidden"
            : Castle.Instance.HasSelectiveDefense() ? "city_under_selective_defense" : null;
        cityDefenseStatusLabel.SetVisible(sign != null);
        // The tile is fetched only when the sign differs from the one shown.
        if (sign == null || cityDefenseStatusLabel.tile?.name == sign) return;
        cityDefenseStatusLabel.useTile = true;
        cityDefenseStatusLabel.tile = TextureMgr.Instance.IconSpt.GetTile(sign);
    }
}
