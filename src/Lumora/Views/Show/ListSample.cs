/*
 * Gives the badges of a list falling counts from 4, so a fifth would get 0.
 */
namespace Lumora;

internal static class ListSample
{
    [Sample("Show/List")]
    private static void News(SceneObject shown)
    {
        int count = 4;
        foreach (Badge tab in shown.GetAllInChildren<Badge>(includeInactive: true))
            tab.Show(count--);
    }
}
