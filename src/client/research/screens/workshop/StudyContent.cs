/*
 * Shows what a recipe needs before it can be studied, and sends the request to study it. The needs
 * are drawn by a copy of clone_requirecon, which Init makes and Clear destroys. A successful reply
 * marks the recipe as studied and goes back through the callback of the base page.
 */
namespace Highmarch.Client;

/// <summary>A recipe that must be studied first: what that takes.</summary>
public sealed class StudyContent : RecipePage
{
    private const int RequirementsY = 448;

    public Label l_lock1 = null!, l_lock2 = null!, l_line1 = null!;
    public Button btn_study = null!;
    public RequireContent clone_requirecon = null!;

    private RequireContent? requirecon;

    public override void Init()
    {
        base.Init();
        // A repeated Init reuses the copy; after Clear the field is null, and Init makes a new
        // one.
        requirecon ??= Copies.Of(clone_requirecon);
        requirecon.Init();
        requirecon.rect.Y = RequirementsY;
        btn_study.OnClick = OnStudy;
        btn_study.txt = Datas.getArString("Common.Study");
        l_requirement.txt = Datas.getArString("Workshop.StudyRequirement");
        l_lock2.txt = Datas.getArString("Workshop.NotStudied");
    }

    public override void updateData(HashObject recipe)
    {
        base.updateData(recipe);
        requirecon?.showRequire(Needs(recipe), IsFollowing);
        // req_ok is read only after showRequire got the present needs. Without a copy the pattern
        // fails and the button isn't blue.
        btn_study.EnableBlueButton(requirecon is { req_ok: true });
    }

    /// <summary>
    /// A recipe without requirements counts as an empty array, so callers needn't check for null.
    /// </summary>
    private static Requirement[] Needs(HashObject recipe) => WorkShop.Instance.getStudyRequirements(Recipe.Id(recipe)) ?? [];

    protected override object?[] Now => m_data is { } recipe ? [.. Needs(recipe)] : [];

    private void OnStudy()
    {
        if (m_data != null) WorkShop.Instance.reqRecipeStudy(Recipe.Id(m_data), OnStudySuccess);
    }

    private void OnStudySuccess(HashObject reply)
    {
        if (reply["recipeId"] is not { } id) return;
        // The status must be set before going back, because the way back to the list fills its
        // rows anew and they read it.
        WorkShop.Instance.setRecipeStudyStatus(_Global.GetString(id), "1");
        OnBack();
    }

    public override void Clear()
    {
        base.Clear();
        requirecon?.Clear();
        TryDestroy(requirecon);
        requirecon = null;
    }

    public override void Update() => requirecon?.Update();

    protected override void DrawRecipe()
    {
        l_lock1.Draw();
        l_lock2.Draw();
        l_line1.Draw();
        l_requirement.Draw();
        btn_study.Draw();
        requirecon?.Draw();
    }
}
