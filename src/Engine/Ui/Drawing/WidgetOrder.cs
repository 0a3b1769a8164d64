namespace Hufu.Engine;

/// <summary>Sorts widgets by depth. Widgets with the same depth keep the order of the tree.</summary>
internal static class WidgetOrder
{
    private static long[] keys = [];
    private static Widget[] sorted = [];

    public static void Sort(List<Widget> widgets)
    {
        var count = widgets.Count;
        if (keys.Length < count)
        {
            keys = new long[count * 2];
            sorted = new Widget[count * 2];
        }

        for (var i = 0; i < count; i++)
        {
            keys[i] = (long)widgets[i].Depth << 32 | (uint)i;
            sorted[i] = widgets[i];
        }

        Array.Sort(keys, sorted, 0, count);
        for (var i = 0; i < count; i++)
            widgets[i] = sorted[i];
        Array.Clear(sorted, 0, count);
    }
}
