/*
 * Announces a new leader over a slowly looping light. Init wires the button and starts the
 * rotation, OnPush fills in name and portrait and plays the sound, and from then on Update
 * advances the light while DrawItem paints it.
 */
namespace Highmarch.Client;

/// <summary>Somebody new will lead the player's expeditions from now on.</summary>
public sealed class MistExpeditionSceneMenuLeaderUnlock : WYXMenu
{
    public float speed = 1;
    public Label leaderName = null!, head = null!, headBack = null!, frame = null!, description = null!, lightBackground = null!, paper = null!;
    public Button buttonOK = null!;

    private readonly Rotate effectRotate = new();

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        buttonOK.BeOnlyAnswer();
        buttonOK.OnClick = OnOKClick;
        // The effect takes charge of lightBackground, which is why DrawItem paints it through
        // effectRotate and not in its own list. A full turn from 0 to 360 lets the loop join
        // without a jump.
        effectRotate.init(lightBackground, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 360);
        effectRotate.rotateMultiple = speed;
        effectRotate.playEffect();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = null;
        // Without a leader the name and pictures stay as they were, but the text and the sound
        // still come.
        if (param is MistExpeditionLeaderInfo leader)
        {
            leaderName.txt = Datas.getArString(leader.Name);
            MistFindView.Picture(head, leader.Head);
            MistFindView.Picture(headBack, leader.HeadBack);
        }
        description.txt = Datas.getArString("Expedition.Leader_New");
        SoundMgr.Instance.PlayEffect("wyx_hero_heropopup", TextureType.AUDIO_HERO);
    }

    public void OnOKClick() => MenuMgr.Instance.PopMenu(menuName);

    public override void Update()
    {
        base.Update();
        effectRotate.updateEffect();
    }

    public override void DrawItem()
    {
        // Painted first, so that the light stays behind the paper and portrait.
        effectRotate.drawItems();
        foreach (var part in (ReadOnlySpan<UIObject>)[paper, headBack, head, frame, leaderName, description, buttonOK]) part.Draw();
    }
}
