/*
 * Recolours everything registered under a key. SetColor scans two arrays: items, which point to a
 * graphic or to a colour property that SetProperty reaches by reflection, and tesselItems, which
 * point to widgets. A dead graphic or widget is logged with its index and the scan goes on.
 */
using System.Reflection;

namespace Ext.Kiln3D;

/// <summary>Gives all elements of a key the same colour at once.</summary>
public sealed class ChangeColorComponent : ManagedComponent
{
    public enum TYPE
    {
        Graphic,

        /// <summary>A colour property of any component.</summary>
        Script,
    }

    public sealed class Item
    {
        public string key = "";
        public TYPE type;
        public Graphic? graphic;
        public Component? script;
        public string propertyName = "";
    }

    /// <summary>An element of the play's own kit.</summary>
    public sealed class TesselItem
    {
        public string key = "";
        public UIWidget? widget;
    }

    public Item[] items = [];
    public TesselItem[] tesselItems = [];

    public void SetColor(string key, Color32 color)
    {
        for (int i = 0; i < items.Length; i++)
        {
            Item item = items[i];
            // Several items may share a key, so the loop runs to the end instead of stopping at
            // the first match.
            if (item.key != key)
                continue;
            if (item.type == TYPE.Script)
                SetProperty(item, i, color);
            else if (item.graphic.IsAlive())
                item.graphic.Color = color;
            else
                DebugX.LogWarning($"Graphic is null : {Name}, index : {i}");
        }
        for (int i = 0; i < tesselItems.Length; i++)
        {
            if (tesselItems[i].key != key)
                continue;
            if (tesselItems[i].widget is { } widget && widget.IsAlive())
                widget.color = color;
            else
                DebugX.LogWarning($"Widget is null : {Name}, index : {i}");
        }
    }

    private void SetProperty(Item item, int index, Color32 color)
    {
        // A dead script is skipped without a warning, unlike a dead graphic.
        if (!item.script.IsAlive())
            return;
        // Finds public properties only, by exact, case-sensitive name. One of a type other than
        // Color32 or Color is left as it is, without a warning; SetValue applies no user-defined
        // conversion, hence the explicit cast for Color.
        PropertyInfo? property = item.script.GetType().GetProperty(item.propertyName);
        if (property is null)
            DebugX.LogWarning($"Script is null : {Name}, index : {index}");
        else if (property.PropertyType == typeof(Color32))
            property.SetValue(item.script, color);
        else if (property.PropertyType == typeof(Color))
            property.SetValue(item.script, (Color)color);
    }
}
