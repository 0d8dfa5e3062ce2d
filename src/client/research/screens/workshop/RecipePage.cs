using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The base of the pages of one recipe: the gem that it makes, and the way back to the list.</summary>
public abstract class RecipePage : UIObject
{
    private const int LargeBack = 60;

    public Button btn_back = null!;
    public Label l_bg = null!, l_title = null!, l_name = null!, l_description = null!, l_requirement = null!;
    public ItemPic itemPic = null!;

    public Action? f_click_callBack;

    protected HashObject? m_data { get; private set; }

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        btn_back.OnClick = OnBack;
        BackButton.Fit(btn_back, LargeBack);
    }

    public virtual void updateData(HashObject recipe)
    {
        m_data = recipe;
        var item = Recipe.Reward(recipe);
        l_title.txt = l_name.txt = Recipe.Name(item);
        l_description.txt = Recipe.Description(item);
        itemPic.SetId(item);
    }

    protected override void ShowNow()
    {
        if (m_data is { } recipe) updateData(recipe);
    }

    /// <summary>The screen is left; a reply that is still to come finds no page to refresh.</summary>
    public virtual void Clear() => m_data = null;

    public void OnBack() => f_click_callBack?.Invoke();
    public void playEndSound() => EndSound.Follow(this);

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        l_bg.Draw();
        btn_back.Draw();
        l_title.Draw();
        itemPic.Draw();
        l_name.Draw();
        l_description.Draw();
        DrawRecipe();
        gui.EndGroup();
    }

    protected abstract void DrawRecipe();
}
