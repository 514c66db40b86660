namespace Lumora.Studio;

/// <summary>How loud a sound is to the ear, after the broadcasters' rule (ITU-R BS.1770): treble counts more, pauses don't count.</summary>
public static class Loudness
{
    private const int Step = Stereo.Rate / 10;
    private const int StepsInBlock = 4;

    /// <summary>In LUFS; a short sound is measured by its loudest part.</summary>
    public static double Of(Stereo sound)
    {
        double[] steps = new double[sound.Length / Step + 1];
        Weigh(sound.Left, steps);
        Weigh(sound.Right, steps);

        List<double> blocks = [];
        for (int i = 0; i + StepsInBlock <= steps.Length || i == 0; i++)
            blocks.Add(steps.Skip(i).Take(StepsInBlock).Sum() / (StepsInBlock * Step));
        List<double> heard = blocks.FindAll(it => ToUnits(it) > -70);
        if (heard.Count == 0)
            return -70;
        double gate = ToUnits(heard.Average()) - 10;
        return ToUnits(heard.FindAll(it => ToUnits(it) >= gate).Average());
    }

    private static double ToUnits(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private static void Weigh(float[] side, double[] steps)
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
        for (int i = 0; i < side.Length; i++)
        {
            double x = side[i];
            double y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2 + 1.69065929318241 * y1 - 0.73248077421585 * y2;
            double z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
            steps[i / Step] += z * z;
        }
    }
}
