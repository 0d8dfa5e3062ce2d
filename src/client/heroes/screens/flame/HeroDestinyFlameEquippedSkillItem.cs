/*
 * Shows one place for a skill as locked, free or filled, and passes a tap on only while it is
 * open. The owner decides with SetShwoState whether it is drawn at all and sets its look with
 * SetSkillState. The tap goes to btnClickCallback.
 */
namespace Highmarch.Client;

/// <summary>A place for a skill that the flame opens: locked, free, or with its skill.</summary>
public sealed class HeroDestinyFlameEquippedSkillItem : UIObject
{
    public ComposedUIObj composedUIObj = null!;
    public Image bgImage = null!, lockImage = null!, addImage = null!, skillIconImage = null!;
    public Button clickBtn = null!;

    /// <summary>What a tap does while the place is open.</summary>
    public Action? btnClickCallback { get; set; }
    public bool isShow { get; private set; }

    public override void Init()
    {
        base.Init();
        composedUIObj.component = [bgImage, lockImage, addImage, skillIconImage, clickBtn];
        composedUIObj.Init();
        clickBtn.OnClick = null;
    }

    public override void Draw()
    {
        if (isShow) composedUIObj.Draw();
    }

    public void SetShwoState(bool isShow)
    {
        this.isShow = isShow;
        composedUIObj.SetVisible(isShow);
    }

    public void SetSkillState(HeroDestinyFlameEquipedSkillStateData skill) => SetSkillState(skill.isLock, skill.isEquiped, skill.skillID);

    /// <summary>
    /// The lock goes before everything: a locked place shows only the lock, even if a skill is
    /// equipped. An open one shows either the skill or the sign for adding, never both.
    /// </summary>
    public void SetSkillState(bool isLock, bool isEquiped, int skillID)
    {
        lockImage.SetVisible(isLock);
        skillIconImage.SetVisible(isEquiped && !isLock);
        addImage.SetVisible(!isEquiped && !isLock);
        // The callback is looked up at the tap, so the owner may set or change it after this call.
        clickBtn.OnClick = isLock ? null : () => btnClickCallback?.Invoke();
        // The picture is loaded only when it will be seen; skill 12 has the tile skill_i12.
        if (!isLock && isEquiped) (skillIconImage.useTile, skillIconImage.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("skill_i" + _Global.GetString(skillID)));
    }
}
