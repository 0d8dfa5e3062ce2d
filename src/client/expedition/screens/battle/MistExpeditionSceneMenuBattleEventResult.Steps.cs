/*
 * Plays the parts of a victory one after another as a small state machine. MenuStateBegin enters
 * the first state; SetMenuState starts its part and leaves OnMenuStateOver to be called at its
 * end, which enters the state named by nextState. CreateStateDictionary has to run before that,
 * since a state without a node does nothing.
 */
namespace Highmarch.Client;

// A victory comes in steps: the trumpets pop in, then the button.
public sealed partial class MistExpeditionSceneMenuBattleEventResult
{
    /// <summary>
    /// NONE comes first and so is the default of nextState: a node that names no successor ends the
    /// chain.
    /// </summary>
    public enum ANIME_MENUSTATE { NONE, BTN_BLOW_UP, FLOWER_BLOW_UP, STAR1, STAR2, STAR3 }

    private sealed class AnimeStateNode
    {
        public ANIME_MENUSTATE nextState;
        public required PveMenuState uiObj;
        public Action? additionalFuncton;
        public Func<bool> canDoFuncton = () => true;
    }

    private readonly Dictionary<ANIME_MENUSTATE, AnimeStateNode> animeStateDictionary = [];
    private ANIME_MENUSTATE curMenuState;

    public void CreateStateDictionary()
    {
        animeStateDictionary.Clear();
        animeStateDictionary[ANIME_MENUSTATE.FLOWER_BLOW_UP] = new() {
            uiObj = flowerL, nextState = ANIME_MENUSTATE.BTN_BLOW_UP, additionalFuncton = FlowerRBegin, canDoFuncton = CanDoFlowerBlowUp };
        animeStateDictionary[ANIME_MENUSTATE.BTN_BLOW_UP] = new() { uiObj = confirmBtn, canDoFuncton = CanDoBtnBlowUp };
    }

    public void MenuStateBegin() => SetMenuState(ANIME_MENUSTATE.FLOWER_BLOW_UP);

    public void SetMenuState(ANIME_MENUSTATE state)
    {
        // Set before the lookup, since OnMenuStateOver reads it to find the next state.
        curMenuState = state;
        if (!animeStateDictionary.TryGetValue(state, out var node)) return;
        // A state that may not play is passed over at once, so the chain still reaches the button.
        if (!node.canDoFuncton())
        {
            OnMenuStateOver();
            return;
        }
        node.uiObj.Begin();
        node.additionalFuncton?.Invoke();
        node.uiObj.SetOverFuncton(OnMenuStateOver);
    }

    public void OnMenuStateOver()
    {
        if (animeStateDictionary.GetValueOrDefault(curMenuState) is { nextState: not ANIME_MENUSTATE.NONE and var next }) SetMenuState(next);
    }

    public void FlowerRBegin()
    {
        // Runs beside the left one; the chain waits for the end of flowerL alone.
        flowerR.Begin();
        SoundMgr.Instance.PlayEffect("wyx_pve_rewards", TextureType.AUDIO_PVE);
    }

    public bool CanDoFlowerBlowUp() => isVictory;
    public bool CanDoBtnBlowUp() => true;
}
