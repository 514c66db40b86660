using System.Collections;
using System.ComponentModel.DataAnnotations;
using System.Reflection;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>
/// Finds the method for a call: it has the call's name, in the class of that name in the folder Calls.
/// </summary>
public sealed class CallTable
{
    private static readonly NullabilityInfoContext Nullability = new();

    private readonly Dictionary<string, MethodInfo> methods = (
        from type in typeof(CallTable).Assembly.GetTypes()
        where type is { Namespace: "Lumora.Server.Calls", IsNested: false }
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        select method).ToDictionary(static method => $"{method.DeclaringType!.Name}.{method.Name}");

    /// <summary>The calls that only ask for something, and say nothing more.</summary>
    public IEnumerable<string> Questions => methods.Where(static it => it.Value.Name.StartsWith("get", StringComparison.Ordinal)
        && !it.Value.IsDefined(typeof(OpenCallAttribute)) && it.Value.GetParameters().Length == 0).Select(static it => it.Key);

    public static string Name(Request request) => $"{request.clazz}.{request.method}";

    public Response Run(Request request, Call call)
    {
        try
        {
            object? result = Run(Find(request), request.paramz ?? [], call);
            return new() { code = Response.Succeeded, result = result, invoke = [.. call.Pushes] };
        }
        catch (Refusal refusal)
        {
            if (refusal.Code == ResponseCode.BAD_REQUEST)
                Log.Error($"{Name(request)}: {refusal.Message}");
            return new() { code = refusal.Code };
        }
        catch (Exception fault)
        {
            Log.Error($"{Name(request)} failed", fault);
            return new() { code = ResponseCode.SERVER_EXCEPTION };
        }
    }

    /// <summary>Looks whether a call could be run, as far as its parameters tell.</summary>
    /// <exception cref="Refusal">There is no such call, or its parameters don't fit.</exception>
    internal void Check(Request request)
    {
        MethodInfo method = Find(request);
        Fit(method.IsDefined(typeof(OpenCallAttribute)) ? request.paramz! : request.paramz![2..], method.GetParameters());
    }

    /// <summary>What a call was given, as a log may show it: without the player's number and token, and without secrets.</summary>
    public IEnumerable<object?> Shown(Request request)
    {
        if (!methods.TryGetValue(Name(request), out MethodInfo? method))
            return [];
        IEnumerable<object?> given = request.paramz?.Skip(method.IsDefined(typeof(OpenCallAttribute)) ? 0 : 2) ?? [];
        return given.Zip(method.GetParameters(), static (value, declared) => declared.IsDefined(typeof(SecretAttribute)) ? "***" : value);
    }

    private MethodInfo Find(Request request) =>
        methods.GetValueOrDefault(Name(request)) ?? throw new Refusal(ResponseCode.BAD_REQUEST, "There is no such call");

    private static object? Run(MethodInfo method, object?[] given, Call call)
    {
        if (!method.IsDefined(typeof(OpenCallAttribute)))
            given = call.Enter(given);
        object area = Activator.CreateInstance(method.DeclaringType!, call)!;
        return method.Invoke(area, BindingFlags.DoNotWrapExceptions, null, Fit(given, method.GetParameters()), null);
    }

    /// <summary>The values that a method gets.</summary>
    /// <exception cref="Refusal">They don't fit.</exception>
    private static object?[] Fit(object?[] given, ParameterInfo[] declared)
    {
        if (given.Length > declared.Length)
            throw new Refusal(ResponseCode.BAD_REQUEST, $"{given.Length} parameters in place of {declared.Length}");
        return [.. declared.Select((parameter, i) => i < given.Length ? Convert(given[i], parameter)
            : parameter.HasDefaultValue ? parameter.DefaultValue
            : throw new Refusal(ResponseCode.BAD_REQUEST, $"\"{parameter.Name}\" is missing"))];
    }

    /// <summary>A value that is not of the declared type, or outside of what its attributes allow, ends the call.</summary>
    private static object? Convert(object? given, ParameterInfo declared)
    {
        object? value;
        try
        {
            value = given is JsonElement element ? Read(element, declared.ParameterType) : null;
        }
        catch (JsonException)
        {
            throw Mistake();
        }
        bool isFit = value is null
            ? Nullability.Create(declared).WriteState == NullabilityState.Nullable
            : value is not Enum || Enum.IsDefined(value.GetType(), value);
        return isFit && declared.GetCustomAttributes<ValidationAttribute>().All(it => it.IsValid(value)) ? value : throw Mistake();

        // Without the value, which may be a secret.
        Refusal Mistake() => new(ResponseCode.BAD_REQUEST, $"\"{declared.Name}\" is no fitting {declared.ParameterType.Name}");
    }

    private static object? Read(JsonElement given, Type type)
    {
        // The game sends lists as texts.
        bool isText = given.ValueKind == JsonValueKind.String && type != typeof(string) && type.IsAssignableTo(typeof(IEnumerable));
        return Json.Read(isText ? Json.Read<JsonElement>(given.GetString()!) : given, type);
    }
}
