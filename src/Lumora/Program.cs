namespace Lumora;

public static class Program
{
    public static int Main(string[] arguments)
    {
        if (arguments is ["--bench", ..])
        {
            Bench.BenchRunner.Run(arguments.Length > 1 ? arguments[1] : "");
            return 0;
        }
        return 0;
    }
}
