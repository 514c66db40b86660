/*
 * Carries one measure of a chart, handed out by seq_context_get_measure.
 */
namespace Lumora;

public struct SEQMeasure
{
    public int measureId;
    public int tempoId;
    public int tick;
    public int eventStartId;
    public int eventCount;
}
