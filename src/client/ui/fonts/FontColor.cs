/*
 * Names the text colours that elements store and FontMgr turns into real ones when AppliedFont
 * sees a change.
 */
namespace Highmarch.Client;

/// <summary>The text colours, by use; <see cref="FontMgr"/> tells them.</summary>
public enum FontColor
{
    /// <summary>
    /// Numbers run on from -1, so BEGIN is 0 and is what an unset field holds:
    /// SimpleUIElement.normalTxtColor starts as BEGIN, not as Default, until Wear or a caller sets
    /// it.
    /// </summary>
    Default = -1, BEGIN, Description_Dark, Title, TabDown, TabNormal, Red, Yellow, Blue, SmallTitle, Description_Light, Grey,
    Button_White, Green, TabNormal_Light, Milk_White, Dark_Red, Pure_Green, Sale_Gray, Small_Gray, Light_Yellow, Orange,
    Pure_Yellow, New_Describe_Grey_1, New_Describe_Grey_2, New_Num, New_Mail_Content, New_PopUp_Time_Red, New_Common_Red,
    New_PopUp_Title_Red, New_Mail_Red, New_Title_Yellow, New_Level_Yellow, New_PassWord_Yellow, New_PageTab_Yellow,
    New_PopUp_Title_Green, New_OwnedNum_Orange, New_Time_Orange, New_Blue, New_Payment_Grey, New_GearGem_Green,
    New_GearInfo_Yellow, New_Tech_Yellow, New_Tech_Red, New_KnightName_Blue, _Gray_, _Green_, _Title_, _Des_, _Title2_, _Red_,
    _Title3_, _OrangeRed_, _Des2_, _RedOrange2_, _Green2_, _DeepGray_, _DeepGray2_, _Dark_, blue_1, END,
}
