/*
 * Lists the languages, marks one as selected and changes the game's language only when the OK
 * button is pressed. Rows report taps to handleItemAction, which moves the mark; SetLang then
 * leaves the page, stores the language and raises a flag. PlayerSetting calls OnPopOver once the
 * page has slid out or the settings have closed, and there the flag leads to the restart. The Lang
 * objects are shared with the rows, which read their selected field while drawing.
 */
namespace Highmarch.Client;

/// <summary>The page of the settings with the game's languages. Another one is spoken after a new start.</summary>
public sealed class ChooseLanguage : SubMenu, IEventHandler
{
    /// <summary>A row of the list; one without a type is a gap at its ends.</summary>
    public sealed class Lang(int id, string text)
    {
        public int type = id;
        public string name = text;
        public bool selected;
    }

    public ScrollList langList = null!;
    public LanguageItem langTemplate = null!;
    public Button btnSelect = null!;
    public Label? topMask, bottomMask;

    private Lang[] langData = [];
    private Lang? selectedLang;
    private bool m_bIsNeedRestart;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.Language");
        btnSelect.txt = Datas.getArString("Common.OK_Button");
        btnSelect.OnClick = SetLang;
        langList.Init(langTemplate);
        langList.itemDelegate = this;
        // The gaps have type -1 and stand at both ends, so the first language is at index 1, where
        // getLang looks when it finds no match.
        langData = [new(-1, ""), .. LocaleUtil.getInstance().getLangList().Select(it => new Lang(it.id, Datas.getArString("Language." + it.strKey))), new(-1, "")];
        foreach (var mask in (Label?[])[topMask, bottomMask])
            if (mask is { mystyle.Normal.Background: null }) mask.setBackground("Mask_Lightcolor", TextureType.GEAR);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Drops a choice left over from an earlier visit that was not confirmed with OK.
        Choose(getLang(Datas.Instance.getGameLanguage()));
        langList.SetData(langData);
        langList.ResetPos();
    }

    /// <summary>The row of a language, the first one's for an unknown language.</summary>
    public Lang getLang(int id) => Array.Find(langData, it => it.type == id) ?? langData[1];

    public void handleItemAction(string action, object? param)
    {
        if (action == Constant.Action.PROVINCE_SELECT && param is Lang lang) Choose(lang);
    }

    private void Choose(Lang lang)
    {
        // The old mark goes before the new one is set, so choosing the same row twice leaves it
        // selected.
        selectedLang?.selected = false;
        selectedLang = lang;
        lang.selected = true;
    }

    private void SetLang()
    {
        // With the current language chosen, OK does nothing and the page stays open.
        if (selectedLang is not { } chosen || chosen.type == Datas.Instance.getGameLanguage()) return;
        DefaultBack(null);
        Datas.Instance.setGameLanguage(chosen.type);
        m_bIsNeedRestart = true;
    }

    public override void OnPopOver()
    {
        langList.Clear();
        if (!m_bIsNeedRestart) return;
        // PlayerSetting can call this twice for one visit, after the slide and on closing; the
        // lowered flag keeps the second call from restarting again.
        m_bIsNeedRestart = false;
        GameMain.Instance?.restartGame();
    }

    public override void Update() => langList.Update();

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        langList.Draw();
        topMask?.Draw();
        bottomMask?.Draw();
        btnBack?.Draw();
        btnSelect.Draw();
    }
}
