/// <summary>Two values side by side.</summary>
public record struct Tuple<T1, T2>(T1 _1, T2 _2);

/// <summary>Three values side by side.</summary>
public record struct Tuple<T1, T2, T3>(T1 _1, T2 _2, T3 _3);

/// <summary>Four values side by side.</summary>
public record struct Tuple<T1, T2, T3, T4>(T1 _1, T2 _2, T3 _3, T4 _4);
