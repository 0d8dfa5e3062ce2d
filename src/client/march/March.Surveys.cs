/*
 * Answers survey calls without doing any work: surveys count as closed, items as 0, and opening,
 * starting or cancelling one immediately calls the error callback with an empty list, so its
 * caller still gets an answer.
 */
namespace Highmarch.Client;

// A stand-in: whoever builds surveys replaces the file.
public sealed partial class March
{
    public bool isSurveyOpen() => false;
    public static void surveyError(string[] errors) { }
    public void openSurveyReward(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public void startSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public void cancelSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) => error?.Invoke([]);
    public int itemCountInSurveyList(int itemId) => 0;
    public void addItemstoInventory(int tileId) { }
}
