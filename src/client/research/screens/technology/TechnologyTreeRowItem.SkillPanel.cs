/*
 * Shows one place in a row of the tree: icon, name, level bar, lock, and the time left while the
 * technology is being raised. The row calls SetData first, which also hides the old lines; lower
 * rows may then join the down line of this place. When drawing, the row calls DrawLines for its
 * places before it calls Draw for them, so that the lines lie beneath the icons.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class TechnologyTreeRowItem
{
    /// <summary>A place in a row, with a technology or without one.</summary>
    public sealed class SkillPanel : UIObject
    {
        /// <summary>The light behind a technology that is being raised.</summary>
        public Label skillLight = null!;
        public Button skillBack = null!;
        public Label skillIcon = null!, skillName = null!, skillLevel = null!;
        /// <summary>
        /// The upper line is joined in SetData, the lower one by a row further down that needs this
        /// technology.
        /// </summary>
        public TreeLine skillUpLine = null!, skillDownLine = null!;
        public Label skillLock = null!, skillTimeBack = null!, skillTimeIcon = null!, skillTimeLabel = null!;
        public ProgressBarWithBg progressBar = null!;

        /// <summary>
        /// The seconds last written to the time label, so that the text is formatted again just
        /// when they change. It starts at -1 so that even a job with 0 seconds left gets its text
        /// on the first draw.
        /// </summary>
        private long shownTime = -1;

        /// <summary>The technology at this place; 0 for an empty one.</summary>
        public int skillID { get; private set; }
        /// <summary>
        /// Null for an empty place, which then draws nothing and cannot be clicked. It is looked up
        /// in SetData and not again while drawing, so a change of state needs a new SetData.
        /// </summary>
        public TechnologyInfo? tech { get; private set; }
        public bool isLight => tech is { isLight: true };

        /// <summary>Shows a technology as it is now.</summary>
        public void SetData(int skill)
        {
            skillID = skill;
            tech = Technology.Instance.GetTechnologySkillById(skill);
            // The lines are hidden before the test for null, so that a place that becomes empty
            // keeps none from before.
            skillUpLine.Hide();
            skillDownLine.Hide();
            if (tech == null) return;
            (skillIcon.useTile, skillIcon.tile, skillIcon.grey) = (true, TextureMgr.Instance.GetTechSkillSpt.GetTile(tech.icon), !isLight);
            skillLock.SetVisible(!tech.isUnlock);
            foreach (var label in (Label[])[skillLight, skillTimeBack, skillTimeIcon, skillTimeLabel]) label.SetVisible(tech.isResearch);
            skillUpLine.Join(isLight);
            skillName.txt = tech.name;
            skillName.SetNormalTxtColor(isLight ? FontColor.New_PageTab_Yellow : FontColor.Sale_Gray);
            skillLevel.txt = "Lv";
            progressBar.Init();
            progressBar.thumb.setBackground("payment_Progressbar_Orange", TextureType.DECORATION);
            progressBar.SetBg("pvpbuilding_hpmeter", TextureType.MAP17D3A_UI);
            progressBar.SetColor(isLight ? FontColor.Button_White : FontColor.Sale_Gray);
            progressBar.SetValue(tech.curLevel, tech.maxLevel);
            skillBack.OnClick = onClick;
        }

        private void onClick()
        {
            // The stores are others than when the tree was drawn, and so is what is missing.
            Technology.Instance.InitTechnologyList();
            // Looked up again by id after the refresh, not taken from tech, so that the sheet
            // opens with current requirements. TechnologyTreeBuilding receives it as the body and
            // passes it on to the menu.
            MenuMgr.Instance.sendNotification(Constant.Action.TECHNOLOGY_SKILL_ON_CLICK, Technology.Instance.GetTechnologySkillById(skillID));
        }

        public void DrawLines(bool up, bool down)
        {
            // The row passes up as false for the first row and down as false for the last, as
            // nothing lies beyond them.
            if (tech == null || !IsPaint()) return;
            Gui.Current.BeginGroup(rect);
            if (up) skillUpLine.Draw();
            if (down) skillDownLine.Draw();
            Gui.Current.EndGroup();
        }

        public override void Draw()
        {
            if (tech == null) return;
            // A job that has left the queue gives null here, and the label keeps its last text
            // until the tree is built again.
            if (tech.isResearch && Technology.Instance.getTechnologyQueueById(skillID) is { } job && job.timeRemaining != shownTime)
                skillTimeLabel.txt = _Global.timeFormatStrPlus(shownTime = job.timeRemaining);
            var gui = Gui.Current;
            gui.BeginGroup(rect);
            skillLight.Draw();
            skillBack.Draw();
            skillIcon.Draw();
            skillLock.Draw();
            skillName.Draw();
            progressBar.Draw();
            skillLevel.Draw();
            skillTimeBack.Draw();
            skillTimeIcon.Draw();
            skillTimeLabel.Draw();
            gui.EndGroup();
        }
    }
}
