return Client.CommandLine.Run(args);
