using System.Globalization;
using System.Reflection;
using System.Text;

namespace Veltrane.Game.Assets;

/// <summary>
/// What a bundle holds for a template: which method of the game builds it, and with what value.
/// Only a method marked as a template is ever called, whatever a bundle says.
/// </summary>
public sealed record TemplateLink(string Owner, string Method, string Argument)
{
    public const BindingFlags StaticMembers =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static TemplateLink To(MethodInfo method, string argument)
    {
        var owner = method.DeclaringType!;
        return new($"{owner.Assembly.GetName().Name}:{owner.FullName}", method.Name, argument);
    }

    public static TemplateLink Parse(byte[] data) =>
        Encoding.UTF8.GetString(data).Split('\t') is [var owner, var method, var argument]
            ? new(owner, method, argument)
            : throw new InvalidDataException("Malformed template entry.");

    public byte[] ToBytes() => Encoding.UTF8.GetBytes($"{Owner}\t{Method}\t{Argument}");

    /// <summary>The building function, or null when this version of the game lacks it.</summary>
    public Func<Node>? Resolve()
    {
        var method = FindOwner()
            ?.GetMethods(StaticMembers)
            .FirstOrDefault(m => m.Name == Method && m.IsDefined(typeof(TemplateAttribute)));
        if (method is null)
            return null;

        object[] arguments = [.. method.GetParameters().Select(p => ArgumentAs(p.ParameterType))];
        return () => (Node)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
    }

    private Type? FindOwner() =>
        Owner.Split(':') is [var assembly, var type]
            ? AppDomain
                .CurrentDomain.GetAssemblies()
                .OrderByDescending(loaded => loaded == typeof(TemplateLink).Assembly)
                .FirstOrDefault(loaded => loaded.GetName().Name == assembly)
                ?.GetType(type)
            : null;

    private object ArgumentAs(Type type) =>
        type.IsEnum ? Enum.Parse(type, Argument) : Convert.ChangeType(Argument, type, CultureInfo.InvariantCulture);
}
